/*
 * Wraps a board model and builds the controllers of its lands once, at construction, while titles
 * and theme are read from the model on each access. Whether the board is in play is not stored
 * here but looked up in the island's list of removed boards.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>One board of the island with its lands.</summary>
public class IslandBoardController(GameController gameController, IslandBoard board) : BaseController(gameController)
{
    public IslandBoard IslandBoard { get; } = board;
    public override BaseModel? BaseModel => IslandBoard;
    public IReadOnlyList<LandController> LandControllers { get; } = IslandControllerFactory.CreateLandControllers(gameController, board.Lands);
    public IslandController OwnerIsland => Rules.IslandController;
    public bool IsThematic => IslandBoard.IsThematic;
    public int? ThematicBoardOrdering => IslandBoard.ThematicBoardOrdering;
    public string? ShortTitle => IslandBoard.ShortTitle;
    /// <summary>
    /// Turns false once RemoveBoardFromGame puts this board in the list. Rules.IslandController
    /// must be set before this is read.
    /// </summary>
    public bool IsInPlay => !OwnerIsland.OutOfPlayIslandBoardControllers.Contains(this);

    public bool HasLandController(LandController land) => LandControllers.Contains(land);

    public IEnumerable<LandController> Where(Func<LandController, bool> selector) => throw new NotImplementedException();
}
