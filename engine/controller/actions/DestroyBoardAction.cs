using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class DestroyBoardAction(GameController g, IEnumerable<BaseController?> sources, IslandBoardController boardToDestroy) : GameAction(g, sources)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public IslandBoardController BoardBeingDestroyed => boardToDestroy;
}
