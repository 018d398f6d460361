/*
 * Plays the ZezirInsurrection scenario and checks what becomes of destroyed invaders, how moved
 * Zezir strike, and when the game is won or lost. Tests set up a position as text, run their work
 * through Act and compare the resulting position or ending. Act matters because the scenario's
 * strikes and its verdict come with a rule action, even one whose work does nothing. Tests that
 * expect an ending must go through Prepare, which permits the game to end.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Modifiers;

/// <summary>The Zezir win back their island, or nobody does.</summary>
public sealed class ZezirInsurrectionTests
{
    private readonly TestTable _table = new("A B", scenario: "ZezirInsurrection");

    private GameController Rules => _table.Rules;

    /// <summary>Land 4 of board A is next to 2, 3, 5, 7 and 8.</summary>
    [Theory]
    [InlineData("A4:C Z", "", "A4:T Z, fear 2")]
    [InlineData("A4:C T, A2:Z, A3:E", "", "A2:T E Z, A3:E, fear 3")]
    [InlineData("A4:2C, A2:Z, A3:Z", "A2, A3", "A2:T Z, A3:T Z, fear 4")]
    [InlineData("A4:E 2T, A2:E, A1:Z", "", "A1:2E Z, A2:E, fear 2")]
    [InlineData("A4:E Z", "", "A4:Z")]
    public void WhoFallsFleesToTheZezir(string before, string answers, string after)
    {
        _table.Put(before).Answer(answers);
        // The list is fixed before anything falls, so the T that replaces a C in A4 isn't
        // destroyed along with it.
        Act(source => Rules.DoAction(Rules.DestroyPieces(source, _table["A4"].Invaders.ToList())));
        Assert.Equal(after, _table.Look() + (_table.FearMade > 0 ? $", fear {_table.FearMade}" : ""));
    }

    /// <summary>
    /// Unlike invaders destroyed one by one, those lost with their board don't flee, although B4
    /// has a Z to flee to.
    /// </summary>
    [Fact]
    public void NothingIsLeftOfABoard()
    {
        _table.Put("A4:C T, B4:Z");
        Act(source => Rules.DoAction(Rules.DestroyBoard(source, _table["A4"].OwnerBoard)));
        Assert.Equal("B4:Z", _table.Look());
    }

    /// <summary>Each that has moved deals 1 damage where it arrives. A rule within a rule doesn't let them strike twice.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ZezirStrikeWhereTheyArrive(bool isNested)
    {
        _table.Put("A4:3Z, A2:C Z, A3:T");
        // Taken before the move, since the Zezir are looked up by index when Move runs and would
        // have left A4 by then.
        var moving = _table["A4"].Zezir.ToList();

        Act(source => isNested ? Rules.PerformRuleAction(source, Move, RuleActionType.SpiritAction) : Move(source));
        // Two arrivals give the C two damage and one gives the T one. The Z that was in A2 already
        // doesn't strike, or the C would show three.
        Assert.Equal("A2:C'' 3Z, A3:T' Z", _table.Look());

        Routine Move(BaseController source) => Rules.DoAction(
            Rules.MovePieces(source, new() { [moving[0]] = _table["A2"], [moving[1]] = _table["A2"], [moving[2]] = _table["A3"] }));
    }

    /// <summary>Two spirits: at terror level 3, one land may still be overrun.</summary>
    [Theory]
    [InlineData(1, "A4:T 2Z, B4:2Z P Q", null)]
    [InlineData(2, "A4:T 2Z, B4:2Z P Q", EndingResult.WinScenario)]
    [InlineData(2, "A4:T 4Z, B4:T P Q", null)]
    [InlineData(3, "A4:T 4Z, B4:T P Q", EndingResult.WinScenario)]
    [InlineData(3, "A4:4Z, A3:T, B4:T P Q", null)]
    [InlineData(1, "A4:4Z, B4:P Q", null)]
    [InlineData(1, "A4:3Z, B4:P Q", EndingResult.LoseScenario)]
    [InlineData(1, "A4:4Z, B4:P", EndingResult.LoseSpiritDestroyed)]
    public void OnlyTheZezirDecideTheGame(int terrorLevel, string position, EndingResult? ending)
    {
        Prepare(terrorLevel, position);
        // The new E in B1 has no Z beside it, yet the rows that expect a win still win.
        Act(source => Rules.DoAction(Rules.AddIslandPieces(source, IslandPieceType.Explorer, [_table["B1"]], 1)));
        Assert.Equal(ending, Rules.EndingResult);
    }

    /// <summary>Each strikes with 2 damage, then it is decided. A spirit that falls at the same time is a loss, not a sacrifice, and the player hears of no other ending.</summary>
    [Theory]
    [InlineData("A4:4T 3Z P Q, B4:2T Z", EndingResult.WinScenario)]
    [InlineData("A4:3Z P Q, A3:T, B4:T Z, B3:T", EndingResult.LoseScenario)]
    [InlineData("A4:3Z P, B4:2T Z", EndingResult.LoseSpiritDestroyed)]
    public void TheLastTerrorLevelBeginsTheInsurrection(string position, EndingResult ending)
    {
        Prepare(4, position);
        var announced = new List<EndingResult>();
        // Registered before Act so that no announcement is missed. The filter lets only
        // GameOverAction through, which the cast in Announce relies on.
        Rules.AddWillPerformActionHandler(static action => action is GameOverAction, Announce);
        // The work is empty: the rule action around it is enough to set off the strikes and the
        // verdict.
        Act(_ => Rules.DoNothing());
        Assert.Equal(ending, Rules.EndingResult);
        // Comparing whole lists also fails if a second ending is announced after the right one.
        Assert.Equal([ending], announced);

        Routine Announce(GameAction action)
        {
            announced.Add(((GameOverAction)action).EndingResult);
            yield break;
        }
    }

    /// <summary>Invaders ravage lands 1 and 4 of the only board. Where that can decide the game, its players choose the order.</summary>
    [Theory]
    [InlineData(1, "A1:T 3Z, A4:E 2Z", false, false)]
    [InlineData(1, "A1:T Z, A4:T Z", false, true)]
    [InlineData(1, "A1:T Z, A4:T Z, A3:Z", false, false)]
    [InlineData(2, "A1:T 3Z, A4:E 2Z", true, false)]
    [InlineData(2, "A1:2T Z, A4:E 2Z", false, false)]
    [InlineData(2, "A1:T 3Z, A4:E 2Z, A2:E", false, false)]
    [InlineData(3, "A1:T 3Z, A4:E 2Z", true, false)]
    [InlineData(3, "A1:T 3Z, A4:2T Z", true, false)]
    [InlineData(4, "A1:T 3Z, A4:E 2Z", true, true)]
    public void RavagesCanDecideTheGame(int terrorLevel, string position, bool canWin, bool canLose)
    {
        // A table of its own, because the shared one has two boards and the limits here are for
        // one.
        var table = new TestTable(scenario: "ZezirInsurrection").Put(position);
        table.SetTerrorLevel(terrorLevel);
        var scenario = table.Rules.ScenarioController!;
        List<LandController> lands = [table["A1"], table["A4"]];

        Assert.Equal((canWin, canLose), (scenario.AskIfCanWinFromRavage(lands, false), scenario.AskIfCanLoseFromRavage(lands, false)));
        // Holds for the rows that can lose too: without damage from invaders, a ravage costs no
        // Zezir.
        Assert.False(scenario.AskIfCanLoseFromRavage(lands, ignoreInvaderDamage: true));
    }

    private void Prepare(int terrorLevel, string position)
    {
        _table.Put(position);
        _table.SetTerrorLevel(terrorLevel);
        // Endings are allowed once the pieces and the terror level are in place, so the verdict
        // falls on the full position.
        Rules.DebugDoNotAllowGameOver = false;
    }

    /// <summary>
    /// Wraps the work in a spirit's rule action and runs it to its end. The work receives the
    /// source that it must hand on to its own actions.
    /// </summary>
    private void Act(Func<BaseController, Routine> work) => _table.Run(Rules.PerformRuleAction(null, work, RuleActionType.SpiritAction));
}
