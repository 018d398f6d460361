/*
 * Plays the RitualsOfTerror scenario with two spirits and checks when its ritual is on offer, what
 * it costs and what it does with earned fear. Prepare lays out the pieces and gives both spirits
 * energy, a phase is run, and the ritual is then performed through its ScenarioActivation or
 * directly through DoScenarioUniqueAction. Expected energies count from zero, so what a test
 * passes to Prepare is what the spirits can spend.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Tests.Engine.Modifiers;

/// <summary>Nobody fears the spirits until they perform a ritual.</summary>
public sealed class RitualsOfTerrorTests
{
    private readonly TestTable _table = new("A B", scenario: "RitualsOfTerror", cards: "Isolation");

    private GameController Rules => _table.Rules;

    /// <summary>
    /// The first row has just enough: three presence from both spirits, six Z and 1 + 2 = 3 energy.
    /// The other rows each fall short in one way: five Z, two presence, no Q, or 2 + 0 = 2 energy.
    /// </summary>
    [Theory]
    [InlineData("A4:2P Q 6Z", 1, 2, true)]
    [InlineData("A4:2P Q 5Z", 1, 2, false)]
    [InlineData("A4:P Q 6Z", 1, 2, false)]
    [InlineData("A4:3P 6Z", 3, 3, false)]
    [InlineData("A4:2P Q 6Z", 2, 0, false)]
    public void ARitualTakesAllSpiritsAndManyZezir(string position, int energy, int energyOfOther, bool isPossible)
    {
        Prepare(position, energy, energyOfOther);
        _table.RunState(StateType.FastPower);
        Assert.Equal(isPossible, Rules.FindActivation<ScenarioActivation>() is { IsEnabled: true });
    }

    /// <summary>Until then fear only earns cards, and nothing else resolves them.</summary>
    [Fact]
    public void OnlyARitualFrightensTheInvaders()
    {
        Prepare("A4:4P 2Q 6Z E, A3:P Q", 2, 3);
        Rules.FearDeck.DebugSetTopCard(Rules.FindCardController("Isolation")!);
        _table.Run(Rules.GenerateFear(null, 8));
        _table.RunState(StateType.Fear);
        _table.Do(Rules.ResolveFearCard(null, Rules.FearEarned.FearCardControllers.First()));
        // Neither the Fear phase nor the direct call has used up the card, and the terror level
        // hasn't risen.
        Assert.Equal((1, 1), (Rules.FearEarned.NumberOfCards, Rules.TerrorLevel));

        _table.RunState(StateType.SlowPower);
        // Energy is paid one per answer: Vital goes from 2 to 1, River from 3 to 1. Then two P and
        // one Q are destroyed, so 4P 2Q in A4 becomes 2P Q.
        _table.Answer("*, River, Vital, River, EarthPresence, EarthPresence, RiverPresence");
        _table.Use(Rules.FindActivation<ScenarioActivation>()!);

        Assert.Equal((0, 2), (Rules.FearEarned.NumberOfCards, Rules.TerrorLevel));
        Assert.Equal((1, 1), (_table.Spirit.Energy, _table.OtherSpirit.Energy));
        Assert.Equal("A2:Z, A3:Z P Q, A4:2P Q, A5:Z, A7:Z, A8:Z, B3:Z", _table.Look());
    }

    /// <summary>Also when a ritual has been performed before in the same phase.</summary>
    [Fact]
    public void EachRitualBeginsWithTheFearEarnedFirst()
    {
        Prepare("A4:2P 2Q 6Z, A6:2P 2Q 6Z", 3, 3);
        _table.RunState(StateType.SlowPower);
        PerformRitual();

        _table.Run(Rules.GenerateFear(null, 8));
        // Read before more fear is made, because Single throws once a second card has been earned.
        var first = Rules.FearEarned.FearCardControllers.Single().FearCard;
        _table.Run(Rules.GenerateFear(null, 8));
        PerformRitual();

        var resolved = Rules.Journal.FindJournalEntries<ResolveFearCardJournalEntry>();
        Assert.Equal((2, first), (resolved.Count, resolved[0].FearCardResolved));
    }

    /// <summary>What has been paid and destroyed isn't asked for again.</summary>
    [Fact]
    public void ARitualThatWasCutOffGoesOnWithTheFear()
    {
        Prepare("A4:2P Q 2Z", 3, 3);
        // With this land stored, the loaded scenario resumes a ritual in A4 as already paid for:
        // energy and presence stay at 3, and only the Z go.
        Rules.ScenarioController!.SetPropertyString("RitualLocationControllerKey", _table["A4"].Identifier);
        _table.Load();

        _table.Do(Rules.DoScenarioUniqueAction(null, null));
        Assert.Equal((3, 3, 1, 3, 0), (_table.Spirit.Energy, _table.OtherSpirit.Energy, Rules.TerrorLevel, _table["A4"].NumberOfPresence, _table["A4"].NumberOfZezir));

        _table.Answer("Vital, Vital, Vital");
        // This call takes payment again, 3 - 3 = 0, so the finished ritual no longer counts as
        // under way.
        _table.Put("A4:6Z").Do(Rules.DoScenarioUniqueAction(null, null));
        Assert.Equal((0, 2), (_table.Spirit.Energy, Rules.TerrorLevel));
    }

    private void PerformRitual() => _table.Use(Rules.FindActivation<ScenarioActivation>()!);

    private void Prepare(string position, int energy, int energyOfOther)
    {
        _table.Put(position);
        _table.Do(Rules.GainEnergy(null, _table.Spirit, energy));
        _table.Do(Rules.GainEnergy(null, _table.OtherSpirit, energyOfOther));
    }
}
