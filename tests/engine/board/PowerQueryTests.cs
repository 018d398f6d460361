/*
 * Asks the rules about spirits between actions: energy per turn, cards played, powers used,
 * thresholds and sacred sites. Two boards bring two spirits, so most answers can be checked for
 * the one concerned and for the one that must be unaffected. What happened in a turn is read from
 * the game's journal, which the tests fill by hand instead of playing. Raising the turn index
 * makes those entries count as past, and a TestRule shows where another rule may override the
 * result.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Board;

/// <summary>What spirits gain each turn, and what a turn remembers of their powers.</summary>
public sealed class PowerQueryTests
{
    private readonly TestTable _table = new("A B");

    private GameController Rules => _table.Rules;
    private SpiritController Spirit => Rules.SpiritControllers[0];
    private SpiritController Other => Rules.SpiritControllers[1];

    [Fact]
    public void TheHighestUncoveredNumberCountsPlusWhatRulesAddForEverybody()
    {
        // Sorted by number, the first node is the one uncovered at the start, and the second is
        // the next to be freed.
        var nodes = Spirit.PresenceTrackNodeControllers.Where(node => node.IsEnergyPerTurn).OrderBy(node => node.Number).ToList();
        int before = Rules.GetSpiritEnergyPerTurn(Spirit);
        int beforeOther = Rules.GetSpiritEnergyPerTurn(Other);
        Assert.Equal(nodes[0].Number, before);

        // Moving the presence from the second node onto the island uncovers it. The income becomes
        // that node's number, not the sum of both.
        _table["A1"].Location.AddPieces(nodes[1].Location.Pieces);
        Assert.Equal(nodes[1].Number, Rules.GetSpiritEnergyPerTurn(Spirit));

        _ = new TestRule(Rules, 1, AskType.SpiritEnergyPerTurnAdjustment);
        Assert.Equal(nodes[1].Number + 1, Rules.GetSpiritEnergyPerTurn(Spirit));
        // The rule names no spirit, so its 1 is added for the other one as well.
        Assert.Equal(beforeOther + 1, Rules.GetSpiritEnergyPerTurn(Other));
    }

    /// <summary>P: played, U: taken back.</summary>
    [Theory]
    [InlineData("P", true)]
    [InlineData("PU", false)]
    [InlineData("PUP", true)]
    [InlineData("PUPU", false)]
    public void ACardCountsAsPlayedUntilItIsTakenBack(string history, bool expected)
    {
        var card = Spirit.Hand.PowerCardControllers.First();

        // The entries are weighed in order: "PUP" ends with a play and counts, while "PUPU" ends
        // with the card taken back.
        foreach (char step in history)
            _table.Game.Journal.AddJournalEntry(new PlayPowerCardJournalEntry(_table.Game, Spirit.Spirit, card.PowerCard!, wasCardUnplayed: step == 'U'));

        // After "PUP" the card is expected once, although it was played twice.
        Assert.Equal(expected ? [card] : [], Rules.GetPowerCardsPlayedThisTurn(Spirit));
        Assert.Empty(Rules.GetPowerCardsPlayedThisTurn(Other));

        _table.Game.IncreaseTurnIndex();
        // Without a spirit the question covers everybody, and the entries of the last turn are
        // ignored.
        Assert.Empty(Rules.GetPowerCardsPlayedThisTurn());
    }

    [Fact]
    public void APowerIsUsedOnceATurnUnlessSomethingRepeatsIt()
    {
        var power = Spirit.InnatePowerControllers[0];
        Assert.True(Rules.IsPowerUsable(power, Spirit));

        _table.Game.Journal.AddJournalEntry(new UsePowerJournalEntry(_table.Game, Spirit.Spirit, power.Power, repeatedBySource: null));
        Assert.False(Rules.IsPowerUsable(power, Spirit));
        // Asking without naming a spirit also finds the power used up, while the other spirit has
        // no such entry and may use it.
        Assert.False(Rules.IsPowerUsable(power, spiritUsingPower: null));
        Assert.True(Rules.IsPowerUsable(power, Other));

        power.Power.AddToRepeatList(Other.Spirit);
        Assert.True(Rules.IsPowerUsable(power, Spirit));
        // The repeat has to be cleared, or the last assertion would hold without the turn having
        // changed.
        power.Power.ClearRepeatList();

        _table.Game.IncreaseTurnIndex();
        Assert.True(Rules.IsPowerUsable(power, Spirit));
    }

    [Fact]
    public void ARuleMayDeclareAllThresholdsMetOrNone()
    {
        var power = Spirit.InnatePowerControllers[0];
        var rule = new TestRule(Rules, true, AskType.DoesPowerMeetElementalThreshold);
        // The elements are worked out from an empty list, so the thresholds below are met because
        // the rule says so.
        var elements = Rules.GetElementsInUseForPower(power, []);

        Assert.All(power.Power.PowerElementOptions, option => Assert.True(Rules.DoesSpiritMeetThreshold(Spirit, option, elements)));

        // The first rule must go before the second comes, because the earliest opinion decides and
        // true would still win.
        Rules.RemoveFromAllAskLists(rule);
        _ = new TestRule(Rules, false, AskType.DoesPowerMeetElementalThreshold);
        // Elements that are handed in are used as they are: the same list comes back.
        Assert.Same(elements, Rules.GetElementsInUseForPower(power, elements));
        Assert.False(Rules.DoesPowerMeetElementalThreshold(power, _table["A1"], elements, 0));
    }

    [Fact]
    public void TwoPresenceMakeASacredSiteUnlessARuleSaysOtherwise()
    {
        var land = _table["A4"];
        // One presence from each of the two spirits is no sacred site, because presence is counted
        // per spirit.
        land.Put("P Q");
        Assert.False(Rules.DoesLandContainSacredSiteOfAnySpirit(land, forPowerTargeting: false));

        land.Put("P");
        Assert.Equal([Spirit], Rules.GetSpiritsWithSacredSitesInLand(land, forPowerTargeting: false));

        _ = new TestRule(Rules, false, AskType.SacredSite);
        Assert.Empty(Rules.GetSpiritsWithSacredSitesInLand(land, forPowerTargeting: false));
    }
}
