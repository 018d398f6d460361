using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine.Moves;

/// <summary>Pushes out of A8 and gathers into it; A4 and A7 lie beside it.</summary>
public sealed class PushAndGatherTests : IDisposable
{
    private readonly PlayedIsland _island = new();
    private readonly LogCapture _log = new();

    private GameController Rules => _island.Rules;

    public void Dispose() => _log.Dispose();

    [Theory]
    [InlineData(2, 2, "A4 A7", true)]
    [InlineData(0, 2, "A4", true)]
    [InlineData(null, null, "A4", true)]
    [InlineData(2, 2, "A4", false)]
    [InlineData(5, 5, "A4", false)]
    [InlineData(1, 1, "", false)]
    public void APushAsksOnlyWhereThereIsSomethingToDecide(int? minimum, int? maximum, string destinations, bool asks)
    {
        string[] allowed = destinations.Split(' ');
        var explorers = _island.Add(IslandPieceType.Explorer, "A8", 2);
        _island.Answers.Enqueue($"{explorers[0].Identifier}>A4 {explorers[1].Identifier}>A4");

        _island.Run(Rules.ActivatePush(
            null, _island.Spirit, _island["A8"], piece => piece.IsExplorer, minimum, maximum, pushToLandCriteria: land => allowed.Contains(land.ShortTitle)));

        Assert.Equal(asks ? 1 : 0, _island.Asked.Count);
        Assert.Equal(destinations == "" ? "A8:2" : "A4:2", _island.Look(land => land.NumberOfExplorers));
    }

    /// <summary>Undamaged Zezir of one land can't be told apart.</summary>
    [Theory]
    [InlineData(2, 2, "A4 A4 A4", false)]
    [InlineData(3, 3, "A4 A7", false)]
    [InlineData(2, 2, "A4 A4 A7", true)]
    [InlineData(0, 2, "A4 A4 A4", true)]
    [InlineData(null, 2, "A4 A4", true)]
    public void AGatherAsksOnlyWhereThereIsSomethingToDecide(int? minimum, int? maximum, string lands, bool asks)
    {
        var zezir = lands.Split(' ').Select(land => _island.Add(IslandPieceType.Zezir, land)[0]).ToList();
        _island.Answers.Enqueue($"{zezir[0].Identifier} {zezir[1].Identifier}");

        _island.Run(Rules.ActivateGather(null, _island.Spirit, _island["A8"], piece => piece.IsZezir, minimum, maximum));

        Assert.Equal(asks ? 1 : 0, _island.Asked.Count);
        Assert.Equal(2, _island["A8"].NumberOfZezir);
    }

    /// <summary>A refused answer leaves a warning and nothing else: the player answers again.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("{0}>A4 {1}>A4")]
    [InlineData("{0}>A5")]
    [InlineData("{2}>A4")]
    public void AWrongPushIsAskedAgain(string answer)
    {
        var explorers = _island.Add(IslandPieceType.Explorer, "A8", 2);
        var stranger = _island.Add(IslandPieceType.Explorer, "A7")[0];
        _island.Answers.Enqueue(string.Format(answer, explorers[0].Identifier, explorers[1].Identifier, stranger.Identifier));
        _island.Answers.Enqueue($"{explorers[1].Identifier}>A4");
        var prompts = new List<PushPiecesActivation>();

        _island.Run(Rules.ActivatePush(null, _island.Spirit, _island["A8"], piece => piece.IsExplorer, 1, 1, prompts));

        Assert.Equal("A4:1 A7:1 A8:1", _island.Look(land => land.NumberOfExplorers));
        Assert.Equal((2, 1, 1), (_island.Asked.Count, _log.Warnings.Count, prompts[0].NumberOfPiecesPushed));
    }

    [Theory]
    [InlineData("{0}")]
    [InlineData("{0} {0}")]
    [InlineData("{0} {3}")]
    public void AWrongGatherIsAskedAgain(string answer)
    {
        var explorers = _island.Add(IslandPieceType.Explorer, "A4", 3);
        var stranger = _island.Add(IslandPieceType.Explorer, "A1")[0];
        _island.Add(IslandPieceType.Explorer, "A7");
        _island.Answers.Enqueue(string.Format(answer, [.. explorers.Select(piece => piece.Identifier), stranger.Identifier]));
        _island.Answers.Enqueue(string.Join(' ', explorers.Select(piece => piece.Identifier)));

        _island.Run(Rules.ActivateGather(null, _island.Spirit, _island["A8"], piece => piece.IsExplorer, 2, 2));

        // Of the three pieces of the second answer, the first two count.
        Assert.Equal("A1:1 A4:1 A7:1 A8:2", _island.Look(land => land.NumberOfExplorers));
        Assert.Equal(2, _island.Asked.Count);
    }

    /// <summary>A4 has five neighbours: A2, A3, A5, A7 and A8.</summary>
    [Theory]
    [InlineData("A8", 1, false, "{0}>A7", "A7:1")]
    [InlineData("A4", 2, false, "{0}>A7|{1}>A7|{1}>A2", "A2:1 A7:1")]
    [InlineData("A8", 5, true, "{4}>A7", "A4:2 A7:3")]
    [InlineData("A8", 5, false, "{2}>A7 {3}>A7 {4}>A7", "A4:1 A7:4")]
    [InlineData("A8", 4, true, "", "A4:2 A7:2")]
    [InlineData("A0", 2, true, "", "A0:2")]
    public void PiecesScatterIntoDifferentLands(string from, int count, bool evenly, string answers, string expected)
    {
        var pieces = _island.Add(IslandPieceType.Zezir, from, count);

        foreach (string answer in answers.Split('|', StringSplitOptions.RemoveEmptyEntries))
            _island.Answers.Enqueue(string.Format(answer, [.. pieces.Select(piece => piece.Identifier)]));

        _island.Run(Rules.ActivatePushPiecesToDifferentLands(null, _island[from], IslandPieceType.Zezir, evenly));

        Assert.Equal(expected, _island.Look(land => land.Location.Zezir.Count()));
        Assert.Empty(_island.Answers);
    }
}
