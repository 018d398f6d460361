/*
 * Rebuilds the adjacency of an island made of thematic boards. CreateThematicLayout derives the
 * pairs of touching sides from what each board allows; lands are then joined within their own
 * board and after that across boards from a fixed table. Boards left without a partner are logged
 * as an error, yet the building goes on.
 */
namespace Quillmarsh.Emberveil.Engine;

// The boards that are parts of one map.
public sealed partial class Island
{
    /// <summary>The ocean is the fourth side and joins nothing.</summary>
    private const int NumberOfLandSides = 3;

    /// <summary>The thematic boards are parts of one fixed map, so the layout follows from the boards alone.</summary>
    private void CreateThematicAdjacencyMatrix()
    {
        ClearAdjacencyMatrix();
        var boards = _islandBoards.OrderBy(b => b.ThematicBoardOrdering).ToList();
        _boardLayout = CreateThematicLayout(boards);

        if (boards.Count > 1 && !boards.TrueForAll(b => _boardLayout.Exists(p => p.First.Contains(b.Identifier!) || p.Second.Contains(b.Identifier!))))
            Log.Error($"This is an illegal layout for thematic boards: {boards.ToCommaList(selectPredicate: b => b.Identifier!)}");

        foreach (var land in boards.SelectMany(b => b.Lands))
            foreach (int number in land.AdjacentLandNumbers)
                if (land.OwnerBoard.FindLand(number) is { } neighbour)
                    Join(land, neighbour);

        // The table covers the whole map, so an entry is skipped when either of its lands is not
        // on the island.
        foreach (var (first, second) in Constants.ThematicMapInterBoardAdjacencies)
            if (AllLands.FirstOrDefault(l => l.Identifier == first) is { } land && AllLands.FirstOrDefault(l => l.Identifier == second) is { } neighbour)
                Join(land, neighbour);
    }

    private static List<(string First, string Second)> CreateThematicLayout(List<IslandBoard> boards)
    {
        var layout = new List<(string First, string Second)>();

        foreach (var board in boards)
        {
            if (board.AllowedAdjacentBoardSides is not { } allowedSides)
                continue;

            // The side number is the index into allowedSides, which therefore needs at least three
            // entries.
            for (int number = 0; number < NumberOfLandSides; number++)
            {
                string side = board.Identifier + number;
                string allowedSide = allowedSides[number];

                // Skips a side that its neighbour has already paired, and one whose neighbour is
                // absent; cutting the last character off allowedSide leaves the board name.
                if (layout.Exists(p => p.First == side || p.Second == side) || !boards.Exists(b => b.Identifier == allowedSide[..^1]))
                    continue;

                // Puts the West side first, whichever of the two boards is visited first.
                bool isFromEastToWest = side.Contains("East") && allowedSide.Contains("West");
                layout.Add(isFromEastToWest ? (allowedSide, side) : (side, allowedSide));
            }
        }

        return layout;
    }
}
