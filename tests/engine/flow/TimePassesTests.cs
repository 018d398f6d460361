/*
 * Checks the action that Rules.TimePasses creates. The first test piles up elements, card plays,
 * damage, defence, a skip effect, a flipped power speed and a used growth option, passes time once
 * and compares what is left. The second proves an order inside that action: healing comes before
 * extra health ends. The table's Do runs an action to its end, so the asserts after it read the
 * settled state.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Flow;

/// <summary>At the end of a turn everything goes that lasts only for a turn, and nothing else.</summary>
public sealed class TimePassesTests
{
    private readonly TestTable _table = new();

    private GameController Rules => _table.Rules;
    private Spirit Spirit => _table.Spirit.Spirit;

    [Fact]
    public void TheTurnLeavesNothingBehind()
    {
        UncoverEarth();
        Spirit.AdjustRemainingCardPlays(1);
        var land = _table["A4"].Put("T Z");
        var town = land.Towns.First();
        var card = _table.Play("CallToTend");
        var kept = _table.Play("Drought");
        _table.Do(Rules.GainElements(null, _table.Spirit, [.. card.ElementTypes, ElementType.Earth, ElementType.Earth]));
        _table.Do(Rules.DealDamage((BaseController?)null, null, new() { [town] = 1, [land] = 1 }));
        _table.Do(Rules.DefendLand(null, land, 2));
        _table.Run(Rules.CreateSkipInvaderActionsStatusEffect(card.PowerController, land));
        var innate = _table.Spirit.InnatePowerControllers[0];
        _table.Do(Rules.ModifyPowers(null, [innate], resetPower: false, powerSpeed: !innate.IsFastPower));

        var growth = _table.Spirit.GrowthGroupControllers[0].GrowthOptionControllers[0].GrowthOption;
        growth.SetUsedThisTurn(true);

        var action = Rules.TimePasses(null);
        // Must come before both the text and the run: with Drought taken out of the discard, the
        // text names CallToTend alone, and Drought is still in the play area afterwards.
        action.RemoveCardsFromDiscard([kept]);
        Assert.Equal($"CallToTend are discarded, {town.Identifier}, {land.Identifier} clear damage, {land.Identifier} clears defense.", action.ToFriendlyString(true));
        _table.Do(action);

        Assert.Equal((_table.Spirit.Discard, _table.Spirit.PlayArea), (card.OwnerLocationController, kept.OwnerLocationController));
        Assert.Equal((0, 0, 0), (town.DamageTaken, land.DamageTaken, land.DefenseValue));
        Assert.Empty(_table.Game.StatusEffects);
        // Only the Earth from UncoverEarth is left; the elements of the card and the two gained
        // Earth are gone.
        Assert.Equal((1, 1), (Spirit.ElementsEarth, _table.Spirit.TotalNumberOfElements));
        Assert.Equal(_table.Spirit.GetCardPlaysPerTurn(), _table.Spirit.RemainingCardPlays);
        Assert.True(innate.IsFastPower);
        Assert.Null(growth.UsedThisTurn);
        Assert.Equal(1, _table.Game.TurnIndex);
    }

    /// <summary>A piece that lives on health it only has for a turn would die of its old damage if that healed too late.</summary>
    [Fact]
    public void DamageHealsBeforeExtraHealthEnds()
    {
        var land = _table["A4"].Put("Z");
        var zezir = land.Zezir.First();
        // A Zezir has 2 health, so 2 more make 4, and 3 damage leaves 1. Were the extra health to
        // end first, 3 damage would stand against 2 and kill it.
        _table.Run(Rules.CreateAdjustHealthStatusEffect(_table.Play("CallToTend").PowerController, 2, IslandPieceType.Zezir, [land], false, null, false));
        _table.Do(Rules.DealDamage((BaseController?)null, null, new() { [zezir] = 3 }));

        _table.Do(Rules.TimePasses(null));

        Assert.Equal(("Z", zezir.NormalMaxHealth), (_table["A4"].Look(), zezir.CurrentHealth));
    }

    /// <summary>One Earth of the energy track stays from turn to turn.</summary>
    private void UncoverEarth()
    {
        var nodes = Spirit.PresenceTrackNodes.ToList();

        // Clears the track up to and including its first element node: an index of 2 takes three
        // nodes. Without such a node the index is -1 and nothing is taken.
        foreach (var node in nodes.Take(nodes.FindIndex(node => node.TrackNodeType == TrackNodeType.Element) + 1).Where(node => node.NumberOfPieces > 0))
            Spirit.OutOfGame.AddPieces(node.Pieces);

        Spirit.AdjustElement(ElementType.Earth, 1);
    }
}
