/*
 * Plays the powers, setup and special rule of one spirit on a two-board table and compares the
 * position, written as text, with the expected one. Most tests put pieces down, queue answers, use
 * a power and read the table again. Some load the game in between, because effects and used-up
 * prompts have to outlast that. The special rule is followed through the phases of a turn by
 * fetching its prompt anew at each step.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Spirits;

/// <summary>The spirit that hunts with the beasts, and becomes some of them.</summary>
public sealed class SharpFangsBehindTheLeavesTests
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so no position or queued answer leaks into
    /// the next.
    /// </summary>
    private readonly TestTable _table = new("A B", "SharpFangsBehindTheLeaves RiverSurgesInSunlight");

    /// <summary>
    /// Neighbouring rows differ in one element to pin a threshold: FrenziedAssault does nothing
    /// with 2N, but with 3N it costs two explorers and a beast and makes 1 fear.
    /// </summary>
    [Theory]
    [InlineData("FrenziedAssault", "A4:5E 2A", "", "2N 5M", "A4:5E 2A")]
    [InlineData("FrenziedAssault", "A4:5E 2A", "", "3N 5M", "A4:3E A, fear 1")]
    [InlineData("FrenziedAssault", "A4:5E 2A", "", "4N 1M", "A4:2E A, fear 2")]
    [InlineData("PreyOnTheBuilders", "A2:2A", "", "", "A2:A, A4:A")]
    [InlineData("RangingHunt", "A2:A, A4:5E A", "", "1P 2N", "A2:A, A4:5E A")]
    [InlineData("RangingHunt", "A2:A, A4:5E A", "", "1P 3N", "A4:5E 2A")]
    [InlineData("RangingHunt", "A2:A, A4:5E A", "", "1P 4N", "A4:3E 2A")]
    [InlineData("RangingHunt", "A2:A, A4:5E A", "*, A3", "2P 5N", "A3:2A, A4:3E")]
    [InlineData("TeethGleamFromDarkness", "A4:E A", "1", "", "A4:E 2A, fear 1")]
    [InlineData("TeethGleamFromDarkness", "A4:E A", "3", "", "A4:E A, fear 3")]
    [InlineData("TeethGleamFromDarkness", "A4:E", "", "", "A4:E A, fear 1")]
    [InlineData("TeethGleamFromDarkness", "A4:A", "", "", "A4:2A, fear 1")]
    [InlineData("TerrifyingChase", "A4:C T 2E Z", "", "", "A2:T E, A4:C E Z, fear 2")]
    [InlineData("TerrifyingChase", "A4:C 2E Z A", "", "", "A2:2E Z, A4:C A, fear 2")]
    [InlineData("TerrifyingChase", "A4:C 3Z", "", "", "A2:2Z, A4:C Z")]
    [InlineData("TooNearTheJungle", "A4:T 2E", "", "", "A4:T E, fear 1")]
    public void PowersDoWhatTheySay(string power, string before, string answers, string elements, string after) =>
        Assert.Equal(after, _table.Put(before).Answer(answers).TryOut(power, "A4", elements));

    /// <summary>The first beast of the land, unasked, also of an ocean.</summary>
    [Theory]
    [InlineData("A4")]
    [InlineData("A0")]
    public void ABeastIsSpentInTheAssault(string land)
    {
        _table.Put($"{land}:2A");
        // Remembered before the assault, so that the assertion can tell which of two equal beasts
        // is left.
        var last = _table[land].Beasts.Last();

        _table.Use("FrenziedAssault", _table[land], "3N");

        Assert.Equal([last], _table[land].Beasts);
        Assert.Empty(_table.Asked);
    }

    /// <summary>A beast from the next land is enough. It need not stay.</summary>
    [Theory]
    [InlineData("A2:A, A4:T", "A2:A, A4:T")]
    [InlineData("A4:T", "A4:C T")]
    public void NobodyBuildsAmongBeasts(string before, string after)
    {
        _table.Put(before);
        _table.Use("PreyOnTheBuilders", _table["A4"]);
        // Takes the gathered beast back to land 2 before the build. Land 4 is then without beasts
        // in both rows, and what differs is whether one was there when the power was used. The
        // spread copies the pieces first, since the move changes the land they are read from.
        _table["A2"].Land.AddPieces([.. _table["A4"].Beasts.Select(beast => beast.Piece)]);
        _table.Load();

        _table.Do(_table.Rules.BuildLand(null, _table["A4"]));

        Assert.Equal(after, _table.Look());
    }

    /// <summary>Any beasts will do, also those on another board.</summary>
    [Theory]
    [InlineData("", "", "A4:2P A")]
    [InlineData("B3:A", "B3", "A4:P A, B3:P A")]
    public void ItBeginsWithTheBeasts(string before, string answers, string after)
    {
        // Without beasts on the island beforehand, both presences end up beside the one that setup
        // brings, and no answer is needed.
        _table.Put(before).Answer(answers);
        _table.Run(_table.Spirit.Setup());
        Assert.Equal(after, _table.Look());
    }

    [Fact]
    public void ItRunsWithThePack()
    {
        _table.Put("A2:2A 2P, A4:E").Answer("*, -");
        _table.Use("PreyOnTheBuilders", _table["A4"]);
        Assert.Equal("A2:2P A, A4:E A", _table.Look());

        // One beast changes lands in both steps, but here a presence goes with it, while before
        // both stayed behind. With 3N the explorer survives; the rows above lose explorers from 4N
        // on.
        _table.Use("RangingHunt", _table["A4"], "3N 1P");
        Assert.Equal("A2:P, A4:E P 2A", _table.Look());
    }

    /// <summary>Once in each spirit phase, also after loading. The presence is gone for good: it is not even among the destroyed.</summary>
    [Fact]
    public void APresenceBecomesABeast()
    {
        _table["A4"].Put("2P");
        Assert.False(FindPrompt().IsEnabled);

        // Counted before the change, because an unchanged count afterwards shows that the presence
        // did not land there.
        int presenceBeside = _table.Spirit.OutOfGame.AllPresenceControllers.Count();
        _table.RunState(StateType.SpiritPhase);
        _table.Run(FindPrompt().Proceed());
        Assert.Equal(("P A", presenceBeside), (_table["A4"].Look(), _table.Spirit.OutOfGame.AllPresenceControllers.Count()));
        Assert.False(FindPrompt().IsEnabled);

        _table.Load();
        Assert.False(FindPrompt().IsEnabled);

        // The end of the turn alone does not bring the prompt back; the next spirit phase does.
        _table.RunState(StateType.TimePasses);
        Assert.False(FindPrompt().IsEnabled);

        _table.RunState(StateType.SpiritPhase);
        Assert.True(FindPrompt().IsEnabled);
    }

    /// <summary>
    /// Refreshes the prompts first, as IsEnabled could otherwise be out of date. A missing prompt
    /// ends in an exception and cannot pass for a disabled one.
    /// </summary>
    private SpecialRuleActivation FindPrompt()
    {
        _table.Rules.CheckForActivationEnabledChanges(null);
        return _table.Rules.FindActivation<SpecialRuleActivation>()!;
    }
}
