/*
 * Tests the prompts through which powers are used and cards are played, from being offered to
 * being spent, repeated, declined or taken back. Most tests place pieces, let Offer play a card
 * and activate its prompt, and then let Use hand over land and elements and run it. They then read
 * IsEnabled, the pieces and the energy. Two tests open their prompts through RunState instead, so
 * that the phase itself makes the offer. All state is in _table, and a prompt stays the same
 * object throughout a test, so it can be asked again after each step.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Powers;

/// <summary>The prompt for a power: when it can be used, on what, and what it costs.</summary>
public sealed class UsePowerTests
{
    private readonly TestTable _table = new();

    private GameController Rules => _table.Rules;

    [Theory]
    [InlineData(StateType.FastPower, "ParalyzingFright", true)]
    [InlineData(StateType.SlowPower, "ParalyzingFright", false)]
    [InlineData(StateType.SlowPower, "CallToTend", true)]
    [InlineData(StateType.FastPower, "CallToTend", false)]
    public void APowerHasItsPhase(StateType state, string card, bool isEnabled)
    {
        _table["A4"].Put("2P E Z");
        _table.SetState(state);

        // Each card is tried in both phases on the same board, so nothing but the phase can make
        // the difference.
        Assert.Equal(isEnabled, Offer(card).IsEnabled);
    }

    /// <summary>A stronger effect is a matter of the elements, a target is not.</summary>
    [Fact]
    public void TargetsDontDependOnTheThreshold()
    {
        _table["A3"].Put("2P T");
        var prompt = Offer("CleansingFloods");

        Assert.True(prompt.CanPowerTargetBeChosen(_table["A3"], TestTable.ReadElements("")));
        Use(prompt, "A3");
        Assert.Equal("2P", _table["A3"].Look());
    }

    /// <summary>Once a turn, until a rule allows another use.</summary>
    [Fact]
    public void ARepeatMustBeGrantedAndPaid()
    {
        _table["A4"].Put("2P 6T");
        var prompt = Offer("GnawingRootbiters");
        Use(prompt, "A4");
        // The first use costs no energy: the spirit has none yet, and two of the six towns go all
        // the same.
        Assert.Equal((false, "4T 2P"), (prompt.IsEnabled, _table["A4"].Look()));

        _table.Spirit.Spirit.AdjustEnergy(5);
        _table.Run(Rules.CreateRepeatPowerStatusEffect(prompt.PowerToUse, _table.Spirit, 1, payCostToRepeat: true));
        Assert.True(prompt.IsEnabled);

        Use(prompt, "A4");
        // Two more towns are gone and the card's cost is paid once. The grant is used up, so its
        // effect must have left the game as well.
        Assert.Equal((false, "2T 2P", 5 - prompt.PowerCardWithPower!.EnergyCost), (prompt.IsEnabled, _table["A4"].Look(), _table.Spirit.Energy));
        Assert.Empty(_table.Game.StatusEffects);
    }

    /// <summary>The spirit pays for a target beyond its range. For one within it pays nothing, and never more than it has.</summary>
    [Theory]
    [InlineData("A4", 1, 0, true, 0)]
    [InlineData("A4", 3, 0, true, 0)]
    [InlineData("A6", 1, 1, true, 0)]
    [InlineData("A6", 2, 1, false, 1)]
    public void ExtraTargetsMayCostEnergy(string target, int cost, int energy, bool isAllowed, int energyAfter)
    {
        _table.Put("A4:2P 6T, A6:6T");
        _table.Spirit.Spirit.AdjustEnergy(energy);
        var prompt = Offer("GnawingRootbiters");
        // The extra land is added beside the power's own targets, since extraTargetsOnly is false.
        // A4 therefore stays free at a cost of 3 with no energy at all.
        prompt.AddPowerTargets(_table.Spirit, [_table["A6"]], cost, extraTargetsOnly: false);

        Use(prompt, target);

        // The prompt is run even where the spirit can't pay. A6 for 2 with 1 energy must then
        // count as no use and leave that 1 untouched.
        Assert.Equal((isAllowed ? 1 : 0, energyAfter), (prompt.NumberOfTimesPowerUsedByThisActivation, _table.Spirit.Energy));
    }

    /// <summary>The repeat for free comes before every other power, on the lands beside the first.</summary>
    [Fact]
    public void AFreeRepeatComesFirst()
    {
        _table.Put("A4:2P T, A5:T");
        _table.SetState(StateType.FastPower);
        var winds = Offer("WindsOfRustAndAtrophy");
        var other = Offer("ParalyzingFright");

        Use(winds, "A4", elements: "all");
        // The town in A4 has become an explorer. While the repeat is open the other prompt is
        // closed, though its own phase is running.
        Assert.Equal((true, false, "E 2P"), (winds.IsEnabled, other.IsEnabled, _table["A4"].Look()));

        Use(winds, "A5", elements: "all");
        Assert.Equal((false, true, "E"), (winds.IsEnabled, other.IsEnabled, _table["A5"].Look()));
        Assert.Empty(_table.Game.StatusEffects);
    }

    /// <summary>The gift of another spirit comes on top of the repeat that stands on the card.</summary>
    [Fact]
    public void AGiftTakesNothingAway()
    {
        _table["A4"].Put("2P 6T");
        _table.SetState(StateType.FastPower);
        var winds = Offer("WindsOfRustAndAtrophy");
        _table.Run(Rules.CreateRepeatPowerStatusEffect(_table.Play("Drought").PowerController, _table.Spirit, 1, payCostToRepeat: false));

        // Each use turns one town into an explorer, so the explorers count the uses: the first
        // one, the card's own repeat and the gift make 3. Were the gift swallowed by the card's
        // repeat, the result would be 4T 2E.
        while (winds.IsEnabled)
            Use(winds, "A4", elements: "all");

        Assert.Equal("3T 3E 2P", _table["A4"].Look());
    }

    /// <summary>All other powers wait for the repeat. To decline it doesn't end the phase.</summary>
    [Fact]
    public void ARepeatCanBeDeclined()
    {
        _table["A4"].Put("2P 6T E Z");
        _table.Play("WindsOfRustAndAtrophy");
        _table.Play("ParalyzingFright");
        // The phase is run here, and not just set, because the test also needs the
        // ContinueActivation that comes with it.
        _table.RunState(StateType.FastPower);
        var (winds, fright) = (Find("WindsOfRustAndAtrophy"), Find("ParalyzingFright"));
        Use(winds, "A4", elements: "all");
        Assert.Equal((true, false), (winds.IsEnabled, fright.IsEnabled));

        var next = Rules.FindActivation<ContinueActivation>()!;
        // This must be told before Proceed: it makes the prompt give up the repeat alone, so that
        // it stays enabled for leaving the phase later.
        next.GiveInfo(endsOnlyRepeat: true);
        _table.Run(next.Proceed());
        Assert.Equal((false, true, true), (winds.IsEnabled, fright.IsEnabled, next.IsEnabled));

        Use(fright, "A4");
        Assert.True(Rules.IsReadyToEnterNextState);

        UsePowerActivation Find(string power) => Rules.FindActivation<UsePowerActivation>(prompt => prompt.PowerToUse.Identifier == power)!;
    }

    /// <summary>A repeat for some lands says nothing about other powers.</summary>
    [Fact]
    public void ALimitedRepeatLeavesOtherPowersTheirTargets()
    {
        _table.Put("A4:2P T, A5:T");
        var rootbiters = Offer("GnawingRootbiters");
        // Taken before the effect exists, to be compared with the targets of a new prompt
        // afterwards.
        var targets = rootbiters.PowerTargetChoices;
        var floods = _table.Play("CleansingFloods").PowerController;
        _table.Run(Rules.CreateRepeatPowerStatusEffect(
            floods, _table.Spirit, 1, payCostToRepeat: false, specificPower: floods.Power, allowedTargets: [_table["A8"]], onlyAllowRepeats: true));

        Assert.Equal(targets, Offer("GnawingRootbiters").PowerTargetChoices);
        // The repeat is bound to the floods and to A8, so that land replaces the card's usual
        // targets and is not added to them.
        Assert.Equal([_table["A8"]], Offer("CleansingFloods").PowerTargetChoices);
    }

    /// <summary>What only the air reaches is too far when the air is left out.</summary>
    [Theory]
    [InlineData("A5", 1, true)]
    [InlineData("A6", 1, true)]
    [InlineData("A5", 0, true)]
    [InlineData("A6", 0, false)]
    public void ElementsMayExtendTheRange(string target, int air, bool isAllowed)
    {
        _table["A4"].Put("2P");
        _table.Spirit.Spirit.AdjustElement(ElementType.Air, 1);
        _table.SetState(StateType.FastPower);
        var prompt = Offer("SapTheStrengthOfMultitudes");

        // The spirit holds one Air in every row, so only the elements named for the use decide. A5
        // is in reach either way, A6 only with the Air.
        Assert.Equal(isAllowed, prompt.CanPowerTargetBeChosen(_table[target], new() { [ElementType.Air] = air }));
    }

    /// <summary>Paid, in play, with its elements, and usable at once when its phase runs.</summary>
    [Fact]
    public void ACardIsPlayed()
    {
        var card = _table.Play("CallToTend");
        // Play has already put the card into the play area, so it goes back to the hand before it
        // can be played through the prompt.
        _table.Do(Rules.MoveCard(null, card, _table.Spirit.Hand, MoveCardReason.ReclaimingPowerCard));
        _table.Spirit.Spirit.AdjustEnergy(3);
        var prompt = Rules.CreatePlayPowerCardActivation(null, _table.Spirit, card);
        Rules.Activate(null, [prompt]);

        _table.Run(prompt.Proceed());

        Assert.Equal(_table.Spirit.PlayArea, card.OwnerLocationController);
        // The elements are counted once, which also shows that none were left over from the time
        // before the card went back.
        Assert.Equal((3 - card.EnergyCost, card.ElementTypes.Count), (_table.Spirit.Energy, _table.Spirit.TotalNumberOfElements));
        Assert.True(Rules.IsActivated<UsePowerActivation>(offered => offered.PowerCardWithPower == card));
        Assert.False(Rules.IsActivated<PlayPowerCardActivation>());
    }

    /// <summary>As if it had never been played: energy, card plays, elements, hand and prompts.</summary>
    [Fact]
    public void APlayedCardCanBeTakenBack()
    {
        var spirit = _table.Spirit;
        spirit.Spirit.AdjustEnergy(9);
        spirit.Spirit.AdjustRemainingCardPlays(2);
        spirit.Spirit.SetSpiritPhaseStatus(SpiritPhaseStatus.PlayPayPower);
        _table.RunState(StateType.SpiritPhase);
        string before = Describe();

        _table.Run(Rules.FindActivations<PlayPowerCardActivation>()[0].Proceed());
        // Without this check the test would pass even if playing the card did nothing.
        Assert.NotEqual(before, Describe());

        _table.Run(Rules.FindActivations<UnplayPowerCardActivation>().Single().Proceed());
        Assert.Equal(before, Describe());

        // Hand and prompts are sorted, since a card taken back may return to another place in the
        // list.
        string Describe() => string.Join(
            ' ',
            [
                $"{spirit.Energy} {spirit.RemainingCardPlays} {spirit.TotalNumberOfElements}",
                .. spirit.Hand.CardControllers.Select(card => card.Identifier).Order(),
                .. Rules.Activations.Select(prompt => prompt.ActivationString).Order(),
            ]);
    }

    /// <summary>A spirit may forget a card that it has played and not used yet.</summary>
    [Theory]
    [InlineData("CallToTend")]
    [InlineData("GiftOfConstancy")]
    [InlineData("DrawOfTheFruitfulEarth")]
    public void AForgottenCardCantBeUsed(string card)
    {
        _table["A4"].Put("2P Z");
        var prompt = Offer(card);
        Assert.True(prompt.IsEnabled);

        _table.Do(Rules.ForgetPowerCard(null, prompt.PowerCardWithPower!));

        // The prompt was offered before the card was forgotten, so it has to notice the loss by
        // itself.
        Assert.False(prompt.IsEnabled);
    }

    private UsePowerActivation Offer(string card)
    {
        var prompt = Rules.CreateUsePowerActivation(null, _table.Play(card));
        Rules.Activate(null, [prompt]);
        return prompt;
    }

    /// <summary>
    /// GiveInfo has to come before Proceed, which takes no arguments and works with what the prompt
    /// was told. Without elements named, the use counts as having none.
    /// </summary>
    private void Use(UsePowerActivation prompt, string land, string elements = "")
    {
        prompt.GiveInfo(_table[land], TestTable.ReadElements(elements), shouldSpendEnergy: true);
        _table.Run(prompt.Proceed());
    }
}
