/*
 * Works out which lands touch and answers questions about it. BuildAdjacencyMatrix takes over new
 * boards and layout, then marks the neighbours within each board, those along each pair of joined
 * sides and last those across corners; thematic islands take a path of their own. Matrix indexes
 * depend on the order of the boards, so after a change to the boards the matrix must be built
 * again before anyone asks it.
 */
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine;

// Which lands touch, worked out from the joined sides of the boards.
public sealed partial class Island
{
    /// <summary>
    /// Marks on a side run from 0 to 7, so mark 2 of one side lies against mark 5 of the other.
    /// </summary>
    private const int LastMark = 7;

    /// <summary>Always symmetric; a land's index is its number plus 16 for each board before its own.</summary>
    public bool[][] LandAdjacencyMatrix { get; private set; } = [];
    public int LandMatrixDimensionSize { get; private set; }

    private IEnumerable<Land> AllLands => _islandBoards.SelectMany(b => b.Lands);

    /// <summary>Without arguments the matrix is built again from the boards and the layout that the island has.</summary>
    public void BuildAdjacencyMatrix(IEnumerable<IslandBoard>? boards, IEnumerable<(string First, string Second)>? boardLayout)
    {
        // Comes first, because the size and the indexes of the matrix follow from the boards. Null
        // keeps the present boards.
        if (boards != null)
            _islandBoards = [.. boards];

        // A thematic island returns before the layout is stored, so a layout passed along with it
        // is ignored.
        if (IsThematic)
        {
            CreateThematicAdjacencyMatrix();
            return;
        }

        if (boardLayout != null)
            _boardLayout = [.. boardLayout];

        CreateAdjacencyMatrix(_boardLayout);
    }

    /// <summary>
    /// Land 3 of the third board gets 3 + 16 * 2 = 35. A board that isn't on the island has index
    /// -1, which makes the result negative and a matrix lookup with it throw.
    /// </summary>
    public int GetLandMatrixIndex(Land land) => land.LandNumber + Constants.MaxNumberOfLandsPerBoard * _islandBoards.IndexOf(land.OwnerBoard);

    /// <summary>
    /// Reverses GetLandMatrixIndex: 35 gives board 35 / 16 = 2 and land 35 % 16 = 3. This needs
    /// each land to stand in Lands at the position of its number. Indexes without a land give null.
    /// </summary>
    public Land? GetLandFromIndex(int index) =>
        _islandBoards.ElementAtOrDefault(index / Constants.MaxNumberOfLandsPerBoard)?.Lands.ElementAtOrDefault(index % Constants.MaxNumberOfLandsPerBoard);

    /// <summary>
    /// Writes both directions to keep the matrix symmetric. ClearAdjacencyMatrix drops what was set
    /// here.
    /// </summary>
    public void SetLandAdjacency(Land landA, Land landB, bool value)
    {
        int indexA = GetLandMatrixIndex(landA);
        int indexB = GetLandMatrixIndex(landB);
        LandAdjacencyMatrix[indexA][indexB] = value;
        LandAdjacencyMatrix[indexB][indexA] = value;
    }

    public bool AreAdjacent(Land landA, Land landB) => LandAdjacencyMatrix[GetLandMatrixIndex(landA)][GetLandMatrixIndex(landB)];

    private void Join(Land landA, Land landB) => SetLandAdjacency(landA, landB, true);

    private void ClearAdjacencyMatrix()
    {
        LandMatrixDimensionSize = Constants.MaxNumberOfLandsPerBoard * _islandBoards.Count;
        // Each row needs an array of its own; two boards give 32 rows of 32, all false.
        LandAdjacencyMatrix = [.. Enumerable.Range(0, LandMatrixDimensionSize).Select(_ => new bool[LandMatrixDimensionSize])];
    }

    private void CreateAdjacencyMatrix(List<(string First, string Second)>? boardLayout)
    {
        ClearAdjacencyMatrix();

        // Neighbour numbers refer to lands of the same board. One listing is enough for a pair,
        // since Join marks both directions.
        foreach (var land in AllLands)
            foreach (int number in land.AdjacentLandNumbers)
                Join(land, land.OwnerBoard.FindLand(number) ?? throw Fail($"CreateAdjacencyMatrix: Land {land.Identifier} has no adjacent land {number}"));

        if (boardLayout == null)
            return;

        var cornerLands = new OrderedDictionary<string, string>();

        foreach (var (first, second) in boardLayout)
        {
            var firstSides = FindSideDefinitions(first);
            var secondSides = FindSideDefinitions(second);
            JoinSides(first, firstSides, second, secondSides);

            // Where several side pairs report the same corner key, the land found first is kept.
            foreach (var (key, land) in GetCornerDataForSidePair(firstSides, secondSides))
                cornerLands.TryAdd(key, land);
        }

        // Has to wait until the loop has gathered the corner lands of every side pair.
        JoinLandsAcrossCorners(boardLayout, cornerLands);
    }

    /// <summary>Walks both sides mark by mark; as they lie against each other, the second one is met from its end.</summary>
    private void JoinSides(string first, List<SideDefinition> firstSides, string second, List<SideDefinition> secondSides)
    {
        var firstBoard = FindBoardOfSide(first);
        var secondBoard = FindBoardOfSide(second);

        if (firstBoard == null || secondBoard == null)
            throw Fail($"CreateAdjacencyMatrix: Board not found for [{first}, {second}]");

        // Mark 0 is handled before the loop, which needs a previous land on each side to compare
        // with.
        var firstStart = firstSides.Find(s => Covers(s, 0));
        var secondStart = secondSides.Find(s => Covers(s, LastMark));

        if (firstStart == null || secondStart == null)
            throw Fail($"CreateAdjacencyMatrix: Side definition not found for side mark: {first}/{second}");

        var firstLand = FindLand(firstBoard, firstStart);
        var secondLand = FindLand(secondBoard, secondStart);

        if (firstLand == null || secondLand == null)
            throw Fail("CreateAdjacencyMatrix: Old side land not found");

        Join(firstLand, secondLand);

        for (int mark = 1; mark <= LastMark; mark++)
        {
            var firstSide = firstSides.Find(s => Covers(s, mark));
            // Ranges may share a mark. With ranges listed in rising order, Find on the first side
            // and FindLast on the second, which is walked downwards, both stay on the old land
            // there. Ranges 0-3 and 3-7 on the first side thus change land at mark 4, not 3.
            var secondSide = secondSides.FindLast(s => Covers(s, LastMark - mark));

            if (firstSide == null || secondSide == null)
                throw Fail("CreateAdjacencyMatrix: Test side definition not found");

            var nextFirstLand = FindLand(firstBoard, firstSide);
            var nextSecondLand = FindLand(secondBoard, secondSide);

            if (nextFirstLand == null || nextSecondLand == null)
                throw Fail("CreateAdjacencyMatrix: Land not found for side definition");

            // Where both sides change land at the same mark, four lands meet in a point. Only one of the two diagonals counts as touching.
            if (nextFirstLand != firstLand)
                Join(nextFirstLand, secondLand);

            (firstLand, secondLand) = (nextFirstLand, nextSecondLand);
            // If only the second side changes land, this alone joins the new pair. If both change,
            // the new first land now touches the old and the new second land, while the old first
            // and the new second stay apart.
            Join(firstLand, secondLand);
        }
    }

    /// <summary>
    /// Keeps the order of the definitions, on which the choice at a shared mark depends. An unknown
    /// side gives an empty list, and JoinSides then throws.
    /// </summary>
    private List<SideDefinition> FindSideDefinitions(string sideIdentifier) =>
        [.. _islandBoards.SelectMany(b => b.SideDefinitions).Where(s => s.Identifier == sideIdentifier)];

    /// <summary>
    /// Takes the first board whose identifier occurs anywhere in the side's, as "A" does in "A2".
    /// No board's identifier may therefore occur in the side names of another.
    /// </summary>
    private IslandBoard? FindBoardOfSide(string sideIdentifier) => _islandBoards.Find(b => sideIdentifier.Contains(b.Identifier!));

    private static Land? FindLand(IslandBoard board, SideDefinition side) => board.Lands.FirstOrDefault(l => l.Identifier == side.LandIdenifier);

    private static bool Covers(SideDefinition side, int mark) => side.StartMark <= mark && mark <= side.EndMark;

    /// <summary>
    /// Logs and returns the exception instead of throwing it, so that callers can write throw, also
    /// after ??, and the compiler knows that the path ends there.
    /// </summary>
    private static InvalidOperationException Fail(string message)
    {
        Log.Error(message);
        return new InvalidOperationException(message);
    }
}
