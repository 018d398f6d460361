using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class IslandController(GameController gameController, Island island) : BaseController(gameController)
{
    public Island Island { get; } = island;
    public override BaseModel? BaseModel => Island;
    public IReadOnlyList<IslandBoardController> IslandBoardControllers => throw new NotImplementedException();
    public List<IslandBoardController> OutOfPlayIslandBoardControllers => throw new NotImplementedException();
    public IEnumerable<LandController> LandControllers => throw new NotImplementedException();
    public IEnumerable<IslandPieceController> Invaders => throw new NotImplementedException();
    public IEnumerable<IslandPieceController> Zezir => throw new NotImplementedException();
    public IEnumerable<PresenceController> PresenceControllers => throw new NotImplementedException();
    public bool IsThematic => throw new NotImplementedException();
    public bool IsUsingDefaultLayout => throw new NotImplementedException();
    public bool AreAdjacent(LandController landA, LandController landB) => throw new NotImplementedException();
    public List<LandController> GetAdjacentLands(BaseController? source, LandController land, bool includeOutOfPlayLands) => throw new NotImplementedException();
    public List<IslandBoardController> GetAdjacentIslandBoards(IslandBoardController board) => [];
    public LandController? GetLandByIdentifier(string identifier) => throw new NotImplementedException();
    public List<LandController> GetCornerLands(IslandBoardController board) => throw new NotImplementedException();
    public void RemoveBoardFromGame(IslandBoardController board) => throw new NotImplementedException();
}
