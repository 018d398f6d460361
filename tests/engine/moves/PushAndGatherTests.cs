/*
 * Checks when pushes, gathers and scattering ask the player, and how they treat wrong answers. A
 * test puts pieces down and passes them to Answer, which queues the texts and installs a callback
 * as the player of the table. The callback reads the digits in a text as positions in that list of
 * pieces, so the order in which they were put down matters. It has to be installed before the
 * routine runs.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using static Quillmarsh.Emberveil.Engine.IslandPieceType;

namespace Quillmarsh.Emberveil.Tests.Engine.Moves;

/// <summary>Pushes out of A8 and gathers into it; A4 and A7 lie beside it.</summary>
public sealed class PushAndGatherTests : IDisposable
{
    private readonly TestTable _table = new();
    private readonly Queue<string> _answers = [];
    private readonly LogCapture _log = new();

    private GameController Rules => _table.Rules;

    public void Dispose() => _log.Dispose();

    /// <summary>
    /// With two explorers in A8 there is a decision if two lands are open or if the number may
    /// vary, as with 0 to 2 or no limits. Exactly 2 into one land leaves nothing to ask, nor does
    /// 5, where both simply go. Without a land they stay.
    /// </summary>
    [Theory]
    [InlineData(2, 2, "A4 A7", true)]
    [InlineData(0, 2, "A4", true)]
    [InlineData(null, null, "A4", true)]
    [InlineData(2, 2, "A4", false)]
    [InlineData(5, 5, "A4", false)]
    [InlineData(1, 1, "", false)]
    public void APushAsksOnlyWhereThereIsSomethingToDecide(int? minimum, int? maximum, string destinations, bool asks)
    {
        // Splitting "" gives an array with one empty string, which matches no land, so that row
        // allows no destination.
        string[] allowed = destinations.Split(' ');
        var explorers = _table["A8"].Has(2, Explorer);
        Answer(explorers, "0>A4 1>A4");

        _table.Run(Rules.ActivatePush(
            null, _table.Spirit, _table["A8"], piece => piece.IsExplorer, minimum, maximum, pushToLandCriteria: land => allowed.Contains(land.ShortTitle)));

        Assert.Equal(asks ? 1 : 0, _table.Asked.Count);
        Assert.Equal(destinations == "" ? "A8:2E" : "A4:2E", _table.Look());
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
        // Exactly 2 out of three in A4 needs no question, because any two leave the same position.
        // With "A4 A4 A7" it matters which land keeps one, so the player is asked.
        var zezir = lands.Split(' ').Select(land => _table[land].Has(Zezir)).ToList();
        Answer(zezir, "0 1");

        _table.Run(Rules.ActivateGather(null, _table.Spirit, _table["A8"], piece => piece.IsZezir, minimum, maximum));

        Assert.Equal(asks ? 1 : 0, _table.Asked.Count);
        Assert.Equal(2, _table["A8"].NumberOfZezir);
    }

    /// <summary>A refused answer leaves a warning and nothing else: the player answers again.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("0>A4 1>A4")]
    [InlineData("0>A5")]
    [InlineData("2>A4")]
    public void AWrongPushIsAskedAgain(string answer)
    {
        // Pieces 0 and 1 stand in A8, piece 2 in A7. The four answers fail in turn: none is too
        // few, two are too many, A5 is no neighbour of A8, and piece 2 is not in A8. The second
        // answer, "1>A4", is valid.
        Answer([.. _table["A8"].Has(2, Explorer), _table["A7"].Has(Explorer)], answer, "1>A4");
        var prompts = new List<PushPiecesActivation>();

        _table.Run(Rules.ActivatePush(null, _table.Spirit, _table["A8"], piece => piece.IsExplorer, 1, 1, prompts));

        Assert.Equal("A4:E, A7:E, A8:E", _table.Look());
        Assert.Equal((2, 1, 1), (_table.Asked.Count, _log.Warnings.Count, prompts[0].NumberOfPiecesPushed));
    }

    [Theory]
    [InlineData("0")]
    [InlineData("0 0")]
    [InlineData("0 3")]
    public void AWrongGatherIsAskedAgain(string answer)
    {
        // Pieces 0 to 2 stand in A4 and piece 3 in A1. "0" is one too few, "0 0" names the same
        // piece twice, and "0 3" takes a piece from a land that is not beside A8.
        Answer([.. _table["A4"].Has(3, Explorer), _table["A1"].Has(Explorer)], answer, "0 1 2");
        _table["A7"].Has(Explorer);

        _table.Run(Rules.ActivateGather(null, _table.Spirit, _table["A8"], piece => piece.IsExplorer, 2, 2));

        // Of the three pieces of the second answer, the first two count.
        Assert.Equal("A1:E, A4:E, A7:E, A8:2E", _table.Look());
        Assert.Equal(2, _table.Asked.Count);
    }

    /// <summary>A4 has five neighbours: A2, A3, A5, A7 and A8.</summary>
    [Theory]
    [InlineData("A8", 1, false, "0>A7", "A7:Z")]
    [InlineData("A4", 2, false, "0>A7|1>A7|1>A2", "A2:Z, A7:Z")]
    [InlineData("A8", 5, true, "4>A7", "A4:2Z, A7:3Z")]
    [InlineData("A8", 5, false, "2>A7 3>A7 4>A7", "A4:Z, A7:4Z")]
    [InlineData("A8", 4, true, "", "A4:2Z, A7:2Z")]
    [InlineData("A0", 2, true, "", "A0:2Z")]
    public void PiecesScatterIntoDifferentLands(string from, int count, bool evenly, string answers, string expected)
    {
        // A bar separates the answers to successive prompts. In the second row "1>A7" is refused
        // because piece 0 has gone there, and "1>A2" follows. Five pieces spread evenly put two in
        // A4 and two in A7 before the fifth is asked for; otherwise one goes to each land and the
        // other three are free.
        Answer(_table[from].Has(count, Zezir), answers.Split('|', StringSplitOptions.RemoveEmptyEntries));

        _table.Run(Rules.ActivatePushPiecesToDifferentLands(null, _table[from], Zezir, evenly));

        Assert.Equal(expected, _table.Look());
        // An answer left over would mean that a prompt the row counts on never came.
        Assert.Empty(_answers);
    }

    /// <summary>"0>A4 1>A7" pushes the first piece into land 4 and the second into land 7, "0 2" gathers the first and the third.</summary>
    private void Answer(IEnumerable<PieceController> pieces, params string[] answers)
    {
        answers.ToList().ForEach(_answers.Enqueue);
        _table.Player = offered =>
        {
            // The first character is a single digit, so positions end at 9. In "1>A7" the land
            // starts at index 2; a lone "1" has no land, which fits a gather only.
            var choices = _answers.Dequeue().Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(choice => (Piece: pieces.ElementAt(choice[0] - '0'), Land: choice.Length == 1 ? null : _table[choice[2..]]));

            if (offered[0] is GatherPiecesActivation gather)
                gather.GiveInfo(choices.Select(choice => choice.Piece));
            else
                ((PushPiecesActivation)offered[0]).GiveInfo(new(choices.Select(choice => KeyValuePair.Create(choice.Piece, (LocationController)choice.Land!))));

            return offered[0];
        };
    }
}
