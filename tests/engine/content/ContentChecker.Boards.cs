using System.Text.Json;
using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.Tests.Engine;

// Boards, their lands and the sides on which they meet.
internal sealed partial class ContentChecker
{
    private const int NumberOfLandSides = 3;
    private const int NumberOfMarks = 8;

    private void CheckBoards()
    {
        var boards = _rows["IslandBoardList"].ToDictionary(Identifier);
        var lands = boards.Values.SelectMany(board => Rows(board, "lands")).Select(LandIdentifier).ToHashSet();

        foreach (var (identifier, board) in boards)
        {
            void Report(string problem) => this.Report("IslandBoardList", identifier, problem);

            if (!boards.TryGetValue(Text(board, "flipSide"), out var back) || Text(back, "flipSide") != identifier)
                Report($"flipSide {Text(board, "flipSide")} does not lead back here");

            foreach (string side in Texts(board, "allowedAdjacentBoardSides").Where(side => side[..^1] != "None" && !boards.ContainsKey(side[..^1])))
                Report($"allowedAdjacentBoardSides: there is no board for {side}");

            foreach (string corner in Rows(board, "lands").SelectMany(land => Texts(land, "cornerLandForBoards")).Where(corner => !boards.ContainsKey(corner)))
                Report($"cornerLandForBoards: there is no board {corner}");

            CheckLands(board, Report);

            if (!board.TryGetProperty("thematicBoardOrdering", out _))
                CheckSides(board, Report);
        }

        foreach (string land in Constants.ThematicMapInterBoardAdjacencies.SelectMany(pair => new[] { pair.First, pair.Second }).Distinct().Except(lands))
            _problems.Add($"IslandBoardList.txt: the thematic map needs land {land}");
    }

    private static void CheckLands(JsonElement board, Action<string> report)
    {
        var lands = Rows(board, "lands").ToList();

        if (!lands.Select(land => Number(land, "number")).SequenceEqual(Enumerable.Range(0, lands.Count)) || lands.Count > Constants.MaxNumberOfLandsPerBoard)
        {
            report("lands should be numbered from 0 without gaps, in order");
            return;
        }

        foreach (var (number, land) in lands.Index())
        {
            if (Text(land, "boardIdentifier") != Identifier(board))
                report($"land {number} belongs to another board");

            foreach (int neighbour in Numbers(land, "adjacentLands"))
            {
                if (neighbour == number || neighbour < 0 || neighbour >= lands.Count || !Numbers(lands[neighbour], "adjacentLands").Contains(number))
                    report($"land {number} touches land {neighbour}, but not the other way round");
            }
        }
    }

    /// <summary>Lands cover each side that may lie against another board from its first mark to its last.</summary>
    private static void CheckSides(JsonElement board, Action<string> report)
    {
        var lands = Rows(board, "lands").Select(LandIdentifier).ToList();
        var sides = Rows(board, "sides").ToList();

        foreach (var side in sides.Where(side => Text(side, "boardIdentifier") != Identifier(board) || !lands.Contains(Text(side, "landIdentifier"))))
            report($"side {Number(side, "number")}: {Text(side, "landIdentifier")} is no land of this board");

        for (int number = 0; number < NumberOfLandSides; number++)
        {
            var marks = sides.Where(side => Number(side, "number") == number)
                .SelectMany(side => Enumerable.Range(Number(side, "startMark"), Math.Max(0, Number(side, "endMark") - Number(side, "startMark") + 1)));

            if (!marks.Order().SequenceEqual(Enumerable.Range(0, NumberOfMarks)))
                report($"side {number}: its lands should cover each mark from 0 to {NumberOfMarks - 1} once");
        }
    }
}
