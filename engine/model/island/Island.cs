using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine;

/// <summary>The island: the boards of a game, how they lie together and which of their lands touch.</summary>
public sealed partial class Island : BaseModel
{
    /// <summary>A board keeps its position also when it leaves the game: the matrix is numbered by it.</summary>
    private List<IslandBoard> _islandBoards = [];
    private List<IslandBoard>? _outOfGameIslandBoards = [];
    private List<(string First, string Second)>? _boardLayout;

    /// <summary>The layout is a list of sides that lie against each other ("A1", "B2"); thematic boards find their own.</summary>
    public Island(IEnumerable<IslandBoard> boards, IEnumerable<(string First, string Second)>? boardLayout) =>
        BuildAdjacencyMatrix(boards, boardLayout);

    public override string? Title => "The Island";

    /// <summary>All boards by their position, also those that have left the game.</summary>
    public IReadOnlyList<IslandBoard> IslandBoards => _islandBoards;
    public IReadOnlyList<IslandBoard> OutOfGameIslandBoards => _outOfGameIslandBoards ?? [];
    public IEnumerable<IslandBoard> AllIslandBoards => IslandBoards.Union(OutOfGameIslandBoards);
    public IReadOnlyList<(string First, string Second)>? BoardLayout => _boardLayout;
    public bool IsThematic => _islandBoards.Exists(b => b.IsThematic);

    public void RemoveBoardFromGame(IslandBoard board)
    {
        _outOfGameIslandBoards ??= [];

        if (!_outOfGameIslandBoards.Contains(board))
            _outOfGameIslandBoards.Add(board);
    }

    /// <summary>Old saves know no boards out of the game.</summary>
    protected override void Deserialize() => _outOfGameIslandBoards ??= [];
}
