using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Moves;

/// <summary>The loops in which the player chooses and something happens with each choice.</summary>
public sealed class SelectAndDoTests
{
    private readonly PlayedIsland _island = new("A", "B");
    private readonly List<string> _done = [];
    private readonly List<string> _messages = [];

    public SelectAndDoTests() =>
        Rules.AddTrigger<MessageAction>(null, _ => true, Hear, TriggerTiming.Before, TriggerPriority.Standard);

    private GameController Rules => _island.Rules;

    /// <summary>Among A1, A2 and A3. A lone mandatory choice is not asked for.</summary>
    [Theory]
    [InlineData("A3 A1", null, Loop.Eliminate, "A3 A1 A2", 2, false)]
    [InlineData("A2 A2", 2, Loop.Plain, "A2 A2", 2, false)]
    [InlineData("A2 -", null, Loop.Optional | Loop.Eliminate, "A2", 2, true)]
    [InlineData("-", 2, Loop.Automatic, "A1 A1", 1, false)]
    [InlineData("A2 A1", null, Loop.Automatic | Loop.Eliminate, "A2 A1 A3", 2, false)]
    [InlineData("A3 -", null, Loop.Automatic | Loop.Eliminate, "A3 A1 A2", 2, false)]
    public void LandsAreChosenOneByOne(string answers, int? count, Loop loop, string expected, int asked, bool skipped)
    {
        Expect(answers);
        var skips = new List<bool>();
        var results = new List<SelectLocationActivation>();

        _island.Run(Rules.SelectLocationsAndDoAction(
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

        Assert.Equal((expected, asked, skipped), (string.Join(' ', _done), _island.Asked.Count, skips.Count == 1));
        Assert.Equal(_done, results.Select(result => result.SelectedLocation?.ShortTitle).OfType<string>());
    }

    /// <summary>A pass that finds nothing to offer must not shift the answers of those that follow.</summary>
    [Fact]
    public void APassWithoutChoicesLosesNoAnswer()
    {
        Expect("A2 A3");

        _island.Run(Rules.SelectLocationsAndDoAction(
            null,
            location => location is LandController { ShortTitle: "A2" or "A3" } && _done.Count == _messages.Count,
            Note,
            SelectLocationReason.SelectEffect,
            numberOfLocations: 3,
            reevaluateCriteria: true,
            criteriaDescription: "quiet lands"));

        Assert.Equal(["A2", "A3"], _done);
        Assert.Equal(["There were no quiet lands to select."], _messages);
    }

    [Fact]
    public void EachBoardIsServedOnce()
    {
        Expect("B5 A4");
        _island.Run(Rules.SelectLandPerBoardAndPerformAction(null, Note, SelectLocationReason.SelectEffect, null, "lands"));
        Assert.Equal(["B5", "A4"], _done);
        Assert.All(((SelectLocationActivation)_island.Asked[1]).Choices, land => Assert.StartsWith("A", land.ShortTitle));

        _done.Clear();
        var towns = _island.Add(IslandPieceType.Town, "A4", 2).Concat(_island.Add(IslandPieceType.Town, "B7")).ToList();
        _island.Answers.Enqueue(towns[1].Identifier!);
        _island.Run(Rules.SelectPieceAndPerformActionPerBoard(
            null, piece => piece.IsTown, (source, piece) => Rules.DoAction(Rules.DestroyPiece(source, piece)), SelectPieceReason.DestroyPiece, "towns"));
        Assert.Equal("A4:1", _island.Look(land => land.NumberOfTowns));
    }

    /// <summary>The number may depend on what was chosen; when an effect takes the choices away, the player is told.</summary>
    [Fact]
    public void PiecesAreChosenUntilNoneIsLeft()
    {
        _island.Add(IslandPieceType.City, "A4");
        _island.Add(IslandPieceType.Town, "A4", 3);

        _island.Run(Rules.SelectPiecesAndDoAction(
            null,
            piece => piece.IsInvader,
            (source, piece) => Rules.DoAction(Rules.DestroyPiece(source, piece)),
            SelectPieceReason.DestroyPiece,
            numberOfPieces: 1,
            dynamicNumberOfPieces: (piece, chosen) => piece.IsCity ? chosen + 1 : chosen,
            eliminateOptions: true));
        Assert.Equal("A4:2", _island.Look(land => land.NumberOfInvaders));
        Assert.Empty(_messages);

        _island.Add(IslandPieceType.Town, "A4");
        _island.Run(Rules.SelectPiecesAndDoAction(
            null,
            piece => piece.IsTown,
            (source, _) => Rules.DoAction(Rules.DestroyPieces(source, piece => piece.IsTown)),
            SelectPieceReason.DestroyPiece,
            numberOfPieces: 2,
            reevaluateCriteria: true,
            criteriaDescription: "towns"));
        Assert.Equal(["There were no remaining towns to select."], _messages);
    }

    private void Expect(string answers) => answers.Split(' ').ForEach(_island.Answers.Enqueue);

    private Routine Note(BaseController source, LocationController location)
    {
        Assert.Equal(location, Assert.IsType<SelectLocationActivation>(source).SelectedLocation);
        _done.Add(location.ShortTitle!);
        yield break;
    }

    private Routine Hear(MessageAction message)
    {
        _messages.Add(message.Message);
        return Rules.DoNothing();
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
