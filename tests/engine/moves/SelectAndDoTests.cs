/*
 * Checks the engine's loops that let the player choose a land or piece and run a routine for each
 * choice. Answers are written down before the loop runs, and Note, passed in as the routine, adds
 * the chosen land to _done, so the order of the effects can be compared. Other tests destroy the
 * chosen pieces and look at what remains. Messages holds what the loops told the player when there
 * was nothing to choose.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using static Quillmarsh.Emberveil.Engine.IslandPieceType;

namespace Quillmarsh.Emberveil.Tests.Engine.Moves;

/// <summary>The loops in which the player chooses and something happens with each choice.</summary>
public sealed class SelectAndDoTests
{
    private readonly TestTable _table = new("A B");
    private readonly List<string> _done = [];

    private GameController Rules => _table.Rules;

    /// <summary>Among A1, A2 and A3. A lone mandatory choice is not asked for.</summary>
    [Theory]
    [InlineData("A3, A1", null, Loop.Eliminate, "A3 A1 A2", 2, false)]
    [InlineData("A2, A2", 2, Loop.Plain, "A2 A2", 2, false)]
    [InlineData("A2, -", null, Loop.Optional | Loop.Eliminate, "A2", 2, true)]
    [InlineData("-", 2, Loop.Automatic, "A1 A1", 1, false)]
    [InlineData("A2, A1", null, Loop.Automatic | Loop.Eliminate, "A2 A1 A3", 2, false)]
    [InlineData("A3, -", null, Loop.Automatic | Loop.Eliminate, "A3 A1 A2", 2, false)]
    public void LandsAreChosenOneByOne(string answers, int? count, Loop loop, string expected, int asked, bool skipped)
    {
        // In the first row A3 and A1 are answered and A2, the last one left, is taken without a
        // prompt: three effects, two prompts. In the fourth the skip makes the engine pick A1
        // twice, after one prompt.
        _table.Answer(answers);
        var skips = new List<bool>();
        var results = new List<SelectLocationActivation>();

        _table.Run(Rules.SelectLocationsAndDoAction(
            null,
            location => location is LandController { ShortTitle: "A1" or "A2" or "A3" },
            Note,
            SelectLocationReason.SelectEffect,
            results,
            count,
            isOptional: loop.HasFlag(Loop.Optional),
            eliminateOptions: loop.HasFlag(Loop.Eliminate),
            skipToAutoResolve: loop.HasFlag(Loop.Automatic),
            storedSkips: skips));

        // Only a skip that really ends the loop is stored. One that hands the rest to the engine
        // is not, so the rows with Automatic expect false.
        Assert.Equal((expected, asked, skipped), (string.Join(' ', _done), _table.Asked.Count, skips.Count == 1));
        // A skipped prompt is among the results too, but without a land; OfType drops its null.
        Assert.Equal(_done, results.Select(result => result.SelectedLocation?.ShortTitle).OfType<string>());
    }

    /// <summary>A pass that finds nothing to offer must not shift the answers of those that follow.</summary>
    [Fact]
    public void APassWithoutChoicesLosesNoAnswer()
    {
        _table.Answer("A2, A3");

        // The criterion holds only while there are as many messages as effects. The first pass
        // offers both lands and A2 is noted, so the second finds 1 effect against 0 messages,
        // offers nothing and leaves a message. In the third the counts are equal again and "A3" is
        // still waiting.
        _table.Run(Rules.SelectLocationsAndDoAction(
            null,
            location => location is LandController { ShortTitle: "A2" or "A3" } && _done.Count == _table.Messages.Count(),
            Note,
            SelectLocationReason.SelectEffect,
            numberOfLocations: 3,
            reevaluateCriteria: true,
            criteriaDescription: "quiet lands"));

        Assert.Equal(["A2", "A3"], _done);
        Assert.Equal(["There were no quiet lands to select."], _table.Messages);
    }

    [Fact]
    public void EachBoardIsServedOnce()
    {
        _table.Answer("B5, A4");
        _table.Run(Rules.SelectLandPerBoardAndPerformAction(null, Note, SelectLocationReason.SelectEffect, null, "lands"));
        Assert.Equal(["B5", "A4"], _done);
        // Board B was served by the first answer, so the second prompt may offer lands of A only.
        Assert.All(((SelectLocationActivation)_table.Asked[1]).Choices, land => Assert.StartsWith("A", land.ShortTitle));

        _done.Clear();
        var towns = _table["A4"].Has(2, Town).Concat(_table["B7"].Has(1, Town)).ToList();
        // Only board A has two towns to choose between. The single town in B7 is destroyed without
        // an answer of its own, which leaves one town in A4.
        _table.Answer(towns[1].Identifier!);
        _table.Run(Rules.SelectPieceAndPerformActionPerBoard(
            null, piece => piece.IsTown, (source, piece) => Rules.DoAction(Rules.DestroyPiece(source, piece)), SelectPieceReason.DestroyPiece, "towns"));
        Assert.Equal("A4:T", _table.Look());
    }

    /// <summary>The number may depend on what was chosen; when an effect takes the choices away, the player is told.</summary>
    [Fact]
    public void PiecesAreChosenUntilNoneIsLeft()
    {
        _table["A4"].Put("C 3T");

        // The number starts at 1. The city raises it to 2 and the town that follows leaves it
        // there, so the city and one of three towns are destroyed.
        _table.Run(Rules.SelectPiecesAndDoAction(
            null,
            piece => piece.IsInvader,
            (source, piece) => Rules.DoAction(Rules.DestroyPiece(source, piece)),
            SelectPieceReason.DestroyPiece,
            numberOfPieces: 1,
            dynamicNumberOfPieces: (piece, chosen) => piece.IsCity ? chosen + 1 : chosen,
            eliminateOptions: true));
        Assert.Equal("A4:2T", _table.Look());
        Assert.Empty(_table.Messages);

        _table["A4"].Has(Town);
        // The first choice destroys all three towns, so the second of the two passes finds none.
        // That is reported as no remaining towns, in other words than for a loop that never had a
        // choice.
        _table.Run(Rules.SelectPiecesAndDoAction(
            null,
            piece => piece.IsTown,
            (source, _) => Rules.DoAction(Rules.DestroyPieces(source, piece => piece.IsTown)),
            SelectPieceReason.DestroyPiece,
            numberOfPieces: 2,
            reevaluateCriteria: true,
            criteriaDescription: "towns"));
        Assert.Equal(["There were no remaining towns to select."], _table.Messages);
    }

    /// <summary>
    /// As an iterator, this does its work only when the engine runs the routine, not when it is
    /// called. The source must be the very prompt in which the land was chosen.
    /// </summary>
    private Routine Note(BaseController source, LocationController location)
    {
        Assert.Equal(location, Assert.IsType<SelectLocationActivation>(source).SelectedLocation);
        _done.Add(location.ShortTitle!);
        yield break;
    }

    [Flags]
    public enum Loop
    {
        Plain = 0,
        Optional = 1,
        Eliminate = 2,

        /// <summary>A skip leaves the rest to the engine.</summary>
        Automatic = 4,
    }
}
