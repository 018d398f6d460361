using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class RemoveIslandPiecesAction(GameController g, BaseController? source, IEnumerable<PieceController> islandPiecesBeingRemoved) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public IReadOnlyList<PieceController> IslandPiecesBeingRemoved { get; } = islandPiecesBeingRemoved.ToList();
}
