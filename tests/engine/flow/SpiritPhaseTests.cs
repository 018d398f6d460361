/*
 * Checks the spirit phase with spirits that gain energy, play cards and grow independently of one
 * another. The constructor puts the table into the phase before each test case, and GainEnergy
 * sends a single spirit through its part, so that a test can choose who is ready first. The
 * prompts then on offer show how far the spirits have come. The test of growth builds a table of
 * its own with another spirit.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Flow;

/// <summary>Each spirit goes through the phase at its own pace; together they leave it.</summary>
public sealed class SpiritPhaseTests
{
    private readonly TestTable _table = new("A B");

    private GameController Rules => _table.Rules;
    private int NumberOfContinues => Rules.FindActivations<ContinueActivation>().Count;

    /// <summary>
    /// The state is set directly, without running it, so no spirit has gained energy and no prompt
    /// is open when a test begins.
    /// </summary>
    public SpiritPhaseTests()
    {
        _table.SetState(StateType.SpiritPhase);

        foreach (var spirit in _table.Game.Spirits)
            spirit.AdjustRemainingCardPlays(1);
    }

    /// <summary>The last one brings the prompt to continue, whichever it is.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void AllSpiritsShareOnePromptToContinue(int first, int last)
    {
        GainEnergy(Rules.SpiritControllers[first]);
        // The first spirit brings prompts for its 4 cards but none to continue, since the other
        // hasn't gained its energy yet. The second adds 4 more, and with them the one prompt for
        // both.
        Assert.Equal((0, 4), (NumberOfContinues, Rules.FindActivations<PlayPowerCardActivation>().Count));
        Assert.False(Rules.StateController!.IsAllowedToEnterNextState());

        GainEnergy(Rules.SpiritControllers[last]);
        Assert.Equal((1, 8), (NumberOfContinues, Rules.FindActivations<PlayPowerCardActivation>().Count));
        Assert.True(Rules.StateController.IsAllowedToEnterNextState());
    }

    [Theory]
    [InlineData(SpiritPhaseStatus.GainEnergy, SpiritPhaseStatus.PlayPayPower)]
    [InlineData(SpiritPhaseStatus.PlayPayPower, SpiritPhaseStatus.GainEnergy)]
    [InlineData(SpiritPhaseStatus.PlayPayPower, SpiritPhaseStatus.PlayPayPower)]
    public void ALoadedGamePicksEachSpiritUpWhereItWas(SpiritPhaseStatus one, SpiritPhaseStatus other)
    {
        _table.Game.Spirits[0].SetSpiritPhaseStatus(one);
        _table.Game.Spirits[1].SetSpiritPhaseStatus(other);
        _table.Game.Spirits[0].AdjustEnergy(1);
        _table.Game.Spirits[1].AdjustEnergy(1);

        // A spirit still at GainEnergy has to catch up, and one already at PlayPayPower has to get
        // its prompts back. Whatever the mix, the result is 4 prompts each and one to continue.
        _table.Run(Rules.RunCurrentState(true));

        Assert.Equal((1, 8), (NumberOfContinues, Rules.FindActivations<PlayPowerCardActivation>().Count));
        Assert.All(_table.Game.Spirits, spirit => Assert.Equal(SpiritPhaseStatus.PlayPayPower, spirit.SpiritPhaseStatus));
    }

    /// <summary>A damaged journal names options that were never marked as used. Growth must end all the same.</summary>
    [Fact]
    public void WhatTheJournalKnowsIsNotGrownAgain()
    {
        var table = new TestTable("A", "ASpreadOfRampantGreen");
        table.SetState(StateType.SpiritPhase);
        table.Spirit.Spirit.SetSpiritPhaseStatus(SpiritPhaseStatus.Grow);
        var group = table.Spirit.GrowthGroupControllers[^1];

        // Only the journal is written here; the options themselves aren't used, so it alone knows
        // that the whole group has been taken.
        for (int option = 0; option < group.GrowthOptionControllers.Count; option++)
            table.Rules.Journal.RecordUseGrowthOptionJournalEntry(table.Spirit.Spirit, group.GroupNumber, option, isAlwaysGrowthOption: false);

        table.Load();
        // If loading didn't go by the journal, the group would be offered again and the spirit
        // could grow by it twice.
        Assert.DoesNotContain(group, Assert.Single(table.Rules.FindActivations<SelectGrowthGroupActivation>()).Choices);
    }

    /// <summary>River's whole track gives 8 energy and one card back.</summary>
    [Theory]
    [InlineData(2, "WashAway", 1)]
    [InlineData(0, "", 0)]
    public void TheTrackGivesEnergyAndCards(int discarded, string reclaimed, int questions)
    {
        var river = _table.OtherSpirit;
        // Taking the pieces off uncovers the whole track. ToList fixes the selection first, since
        // moving pieces changes the collections being read.
        river.Spirit.OutOfGame.AddPieces(river.Spirit.PresenceTrackNodes.SelectMany(node => node.Pieces).ToList());
        river.Spirit.Discard.AddCards(river.Spirit.Hand.Cards.Take(discarded).ToList());
        string hand = string.Join(' ', river.Hand.CardControllers.Select(card => card.Identifier));

        if (reclaimed != "")
        {
            river.Spirit.Discard.AddCard(river.Spirit.Hand.Cards.FirstOrDefault(card => card.Identifier == reclaimed));
            // Read again, because the line before may have taken the card out of the hand.
            hand = string.Join(' ', river.Hand.CardControllers.Select(card => card.Identifier));
            _table.Answer(reclaimed);
        }

        GainEnergy(river);

        // With nothing in the discard pile there is no card to choose, so no question is asked.
        Assert.Equal((8, questions), (river.Energy, _table.Asked.Count));
        // The card taken back comes last in the hand. Trim removes the blank that an empty name
        // would leave.
        Assert.Equal($"{hand} {reclaimed}".Trim(), string.Join(' ', river.Hand.CardControllers.Select(card => card.Identifier)));
    }

    /// <summary>
    /// Runs the energy step for one spirit alone and leaves the other where it is, which running
    /// the whole state wouldn't allow.
    /// </summary>
    private void GainEnergy(SpiritController spirit) =>
        _table.Run(((GainEnergyStateController)Rules.FindStateController(StateType.GainEnergy)!).RunStateForSpirit(spirit));
}
