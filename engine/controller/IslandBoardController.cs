using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class IslandBoardController(GameController gameController, IslandBoard board) : BaseController(gameController)
{
    public IslandBoard IslandBoard { get; } = board;
    public override BaseModel? BaseModel => IslandBoard;
    public IReadOnlyList<LandController> LandControllers => throw new NotImplementedException();
    public IslandController OwnerIsland => throw new NotImplementedException();
    public bool IsThematic => throw new NotImplementedException();
    public int? ThematicBoardOrdering => throw new NotImplementedException();
    public string? ShortTitle => throw new NotImplementedException();
    public bool IsInPlay => throw new NotImplementedException();
    public bool HasLandController(LandController land) => throw new NotImplementedException();
    public IEnumerable<LandController> Where(Func<LandController, bool> selector) => throw new NotImplementedException();
}
