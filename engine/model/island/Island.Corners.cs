/*
 * Answers which sides, corners and lands of different boards meet, working on side identifiers
 * such as "A1" and corner keys such as "A12". The lookups read _boardLayout, whose pairs are
 * searched in both directions, and treat a null layout as an empty one. GetBoardCornerLand turns a
 * run of marks into a corner, and GetCornerLands gathers these pair by pair to find corners that
 * come up repeatedly. JoinLandsAcrossCorners takes a finished table of corners and adds the
 * adjacencies that arise around them. Code that picks single characters out of a key or side needs
 * board names of one letter.
 */
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine;

// A corner is named by its board and the two sides that meet there: "A12".
public sealed partial class Island
{
    /// <summary>
    /// Counts the ocean side too, so corner numbers wrap from side 3 back to side 0, whereas
    /// NumberOfLandSides leaves side 3 out.
    /// </summary>
    private const int NumberOfSides = 4;

    /// <summary>The side that lies against the given one.</summary>
    public string? GetTouchingSide(string? sideIdentifier)
    {
        foreach (var (first, second) in _boardLayout ?? [])
        {
            if (first == sideIdentifier)
                return second;

            if (second == sideIdentifier)
                return first;
        }

        return null;
    }

    public bool AreSidesTouching(string? side, string? otherSide) => GetTouchingSide(side) == otherSide;

    /// <summary>The sides of its board that the land reaches.</summary>
    public List<string> GetSidesForLand(Land land) =>
    [
        .. Enumerable.Range(0, NumberOfLandSides)
            .Where(number => land.OwnerBoard.SideDefinitions.Any(s => s.SideNumber == number && s.LandIdenifier == land.Identifier))
            .Select(number => land.OwnerBoard.Identifier + number),
    ];

    /// <summary>
    /// A board shares a side with itself, which keeps JoinLandsAround from joining two lands of one
    /// board. Otherwise both ends of a single pair must name one of the two: for A and B, ("A1",
    /// "B2") counts and ("A1", "C0") does not.
    /// </summary>
    public bool DoBoardsShareASide(IslandBoard board, IslandBoard otherBoard) =>
        board == otherBoard || (_boardLayout ?? []).Exists(p => NamesEither(p.First, board, otherBoard) && NamesEither(p.Second, board, otherBoard));

    /// <summary>The corner in which a run of marks begins or ends, with its land; none for a run in the middle of a side.</summary>
    public KeyValuePair<string, string>? GetBoardCornerLand(SideDefinition side)
    {
        int number = side.SideNumber;

        // Adding NumberOfSides before the modulo keeps side 0 from going negative: (0 + 4 - 1) % 4
        // is 3, hence "A30". The end of side 1 and the start of side 2 both give "A12", so the two
        // runs at a corner share one key.
        if (side.StartMark == 0)
            return new($"{side.BoardIdentifier}{(number + NumberOfSides - 1) % NumberOfSides}{number}", side.LandIdenifier!);

        if (side.EndMark == LastMark)
            return new($"{side.BoardIdentifier}{number}{(number + 1) % NumberOfSides}", side.LandIdenifier!);

        return null;
    }

    /// <summary>The lands in the corners of two sides, by corner.</summary>
    public OrderedDictionary<string, string> GetCornerDataForSidePair(IEnumerable<SideDefinition> firstSides, IEnumerable<SideDefinition> secondSides)
    {
        var cornerLands = new OrderedDictionary<string, string>();

        // The first run to name a corner keeps it, so a corner appears once per pair and
        // GetCornerLands can read a repeat as a second pair.
        foreach (var side in firstSides.Concat(secondSides))
            if (GetBoardCornerLand(side) is { } corner)
                cornerLands.TryAdd(corner.Key, corner.Value);

        return cornerLands;
    }

    /// <summary>A land in a corner, with the sides of other boards that lie against the two sides of that corner.</summary>
    public (Land Land, string? FirstTouchingSide, string? SecondTouchingSide) GetCornerSidesForLand(OrderedDictionary<string, string> cornerLands, Land land)
    {
        // First throws when no corner holds the land, so JoinLandsAcrossCorners filters by
        // ContainsValue beforehand. For "A12" the result names what touches "A1" and "A2".
        string key = cornerLands.First(c => c.Value == land.Identifier).Key;
        string? board = land.OwnerBoard.Identifier;
        return (land, GetTouchingSide(board + key[1]), GetTouchingSide(board + key[2]));
    }

    /// <summary>The lands of a board that lie where it meets several others.</summary>
    public List<Land> GetCornerLands(IslandBoard board)
    {
        // A thematic land names the boards it needs and counts only when all of them are in
        // _islandBoards.
        if (board.IsThematic)
            return [.. board.Lands.Where(l => l.CornerLandForBoards is { } boards && boards.All(b => _islandBoards.Exists(i => i.Identifier == b)))];

        var cornerLands = new OrderedDictionary<string, string>();
        var repeatedCorners = new List<string>();

        foreach (var (first, second) in _boardLayout ?? [])
        {
            if (!first.Contains(board.Identifier!) && !second.Contains(board.Identifier!))
                continue;

            // A key that comes up again was reached by a second pair: with "A1" and "A2" both
            // paired, "A12" is found twice. Corners of the neighbours enter the table too, but the
            // final lookup in board.Lands drops them.
            foreach (var (key, land) in GetCornerDataForSidePair(FindSideDefinitions(first), FindSideDefinitions(second)))
                if (!cornerLands.TryAdd(key, land))
                    repeatedCorners.Add(key);
        }

        return [.. repeatedCorners.SelectMany(key => board.Lands.Where(l => l.Identifier == cornerLands[key]))];
    }

    public List<(int First, int Second)> GetLayoutNumberPairs() =>
        [.. (_boardLayout ?? []).Select(p => (GetSideNumber(p.First), GetSideNumber(p.Second)))];

    public bool IsUsingDefaultLayout()
    {
        if (_islandBoards.Count == 1)
            return true;

        if (_islandBoards.Count == 4 && IsThematic && _islandBoards.Count(b => b.Identifier!.Contains("West")) == _islandBoards.Count(b => b.Identifier!.Contains("East")))
            return true;

        // Only side numbers are compared, not board letters. An empty island or one of more than
        // four boards matches no layout and gives false.
        var defaultLayouts = _islandBoards.Count switch
        {
            2 => Constants.DefaultTwoBoardLayouts,
            3 => Constants.DefaultThreeBoardLayouts,
            4 => Constants.DefaultFourBoardLayouts,
            _ => [],
        };
        var pairs = GetLayoutNumberPairs();
        return defaultLayouts.Any(layout => layout.Count == pairs.Count && pairs.ContainsOnly(layout));
    }

    /// <summary>Where three boards meet in a point, the two that share no side touch there as well.</summary>
    private void JoinLandsAcrossCorners(List<(string First, string Second)> boardLayout, OrderedDictionary<string, string> cornerLands)
    {
        var corners = AllLands.Where(l => cornerLands.ContainsValue(l.Identifier!)).Select(l => GetCornerSidesForLand(cornerLands, l)).ToList();
        var seenLands = new List<Land>();

        foreach (var (first, second) in boardLayout)
            foreach (var (key, landIdentifier) in cornerLands)
            {
                if (!IsCornerOfSide(key, first) && !IsCornerOfSide(key, second))
                    continue;

                var corner = corners.Find(c => c.Land.Identifier == landIdentifier);

                // The first visit only notes the land; a later one sets off the joining, so a land
                // visited once starts none.
                if (!seenLands.Contains(corner.Land))
                {
                    seenLands.Add(corner.Land);
                    continue;
                }

                JoinLandsAround(corner, corners);
            }
    }

    private void JoinLandsAround(
        (Land Land, string? FirstTouchingSide, string? SecondTouchingSide) corner,
        List<(Land Land, string? FirstTouchingSide, string? SecondTouchingSide)> corners)
    {
        var board = corner.Land.OwnerBoard;
        // AreAdjacent reads adjacencies that must exist before this call. The first side of one
        // corner is matched with the second of the other: with "A1" against "B1", corner "A12"
        // fits "B01". ToList finishes these tests before Join adds anything.
        var lands = corners
            .Where(other => other.Land.OwnerBoard != board && AreAdjacent(corner.Land, other.Land))
            .Where(other => AreSidesTouching(corner.FirstTouchingSide, other.SecondTouchingSide)
                || AreSidesTouching(corner.SecondTouchingSide, other.FirstTouchingSide)
                || !DoBoardsShareASide(board, other.Land.OwnerBoard))
            .Select(other => other.Land)
            .ToList();

        foreach (var land in lands)
            foreach (var otherLand in lands)
                if (!DoBoardsShareASide(land.OwnerBoard, otherLand.OwnerBoard))
                    Join(land, otherLand);
    }

    /// <summary>
    /// "A12" is a corner of "A1" and "A2", but not of "A3" or "B1".
    /// </summary>
    private static bool IsCornerOfSide(string cornerKey, string sideIdentifier) =>
        cornerKey.Contains(sideIdentifier[0]) && cornerKey.Contains(sideIdentifier[1]);

    private static bool NamesEither(string sideIdentifier, IslandBoard board, IslandBoard otherBoard) =>
        sideIdentifier.Contains(board.Identifier!) || sideIdentifier.Contains(otherBoard.Identifier!);

    /// <summary>Only the one-letter names of the balanced boards leave the number in second place.</summary>
    private static int GetSideNumber(string sideIdentifier) => sideIdentifier.Substring(1, 1).ToInt();
}
