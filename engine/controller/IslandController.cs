using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The rules of the island as a whole: its boards, which of them are in play, and which lands touch.</summary>
public class IslandController : BaseController
{
    public IslandController(GameController gameController, Island island)
        : base(gameController)
    {
        Island = island;
        IslandBoardControllers = IslandControllerFactory.CreateIslandBoardControllers(gameController, island.IslandBoards);
        OutOfPlayIslandBoardControllers = [.. IslandBoardControllers.Where(board => island.OutOfGameIslandBoards.Contains(board.IslandBoard))];
        LandControllers = [.. IslandBoardControllers.SelectMany(board => board.LandControllers)];
    }

    public Island Island { get; }
    public override BaseModel? BaseModel => Island;

    /// <summary>All boards by their position; those that have left the game stay here as well.</summary>
    public IReadOnlyList<IslandBoardController> IslandBoardControllers { get; }
    public List<IslandBoardController> OutOfPlayIslandBoardControllers { get; }

    /// <summary>Board by board, in play or not.</summary>
    public IReadOnlyList<LandController> LandControllers { get; }

    public IEnumerable<IslandPieceController> Invaders => LandControllers.SelectMany(land => land.Invaders);
    public IEnumerable<IslandPieceController> Zezir => LandControllers.SelectMany(land => land.Zezir);
    public IEnumerable<PresenceController> PresenceControllers => LandControllers.SelectMany(land => land.PresenceControllersInPlay);
    public bool IsThematic => Island.IsThematic;
    public bool IsUsingDefaultLayout => Island.IsUsingDefaultLayout();

    public bool AreAdjacent(LandController landA, LandController landB) => Island.AreAdjacent(landA.Land, landB.Land);

    /// <summary>A new list, by board and then by land number.</summary>
    public List<LandController> GetAdjacentLands(BaseController? source, LandController land, bool includeOutOfPlayLands)
    {
        var adjacentLands = new List<LandController>();
        bool[] row = Island.LandAdjacencyMatrix[Island.GetLandMatrixIndex(land.Land)];

        for (int i = 0; i < row.Length; i++)
            if (row[i]
                && Rules.FindLandController(Island.GetLandFromIndex(i)) is { } adjacentLand
                && (includeOutOfPlayLands || Rules.IsLandInPlay(source, adjacentLand)))
                adjacentLands.Add(adjacentLand);

        return adjacentLands;
    }

    /// <summary>Boards have no neighbours of their own, only their lands do.</summary>
    public List<IslandBoardController> GetAdjacentIslandBoards(IslandBoardController board) => [];

    public LandController? GetLandByIdentifier(string identifier) => LandControllers.FirstOrDefault(land => land.Identifier == identifier);

    public List<LandController> GetCornerLands(IslandBoardController board) =>
        [.. Island.GetCornerLands(board.IslandBoard).Select(FindLandController).OfType<LandController>()];

    /// <summary>For good: no board comes back. What stood on it is the business of the caller.</summary>
    public void RemoveBoardFromGame(IslandBoardController board)
    {
        Island.RemoveBoardFromGame(board.IslandBoard);
        OutOfPlayIslandBoardControllers.Add(board);
    }
}
