using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class DestroyPiecesAction(GameController g, IEnumerable<BaseController?> sources, IEnumerable<PieceController> piecesToDestroy) : GameAction(g, sources)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public IReadOnlyList<PieceController> PiecesBeingDestroyed { get; private set; } = piecesToDestroy.ToList();
    public OrderedDictionary<PieceController, LandController?> PieceFromLocations => throw new NotImplementedException();
    public OrderedDictionary<PieceController, LocationController> PieceToLocations => throw new NotImplementedException();
    public DealDamageAction? DamageThatCausedDestroy => SourceController as DealDamageAction;
    public void RemovePiecesFromDestroy(IEnumerable<PieceController> piecesToRemove) => throw new NotImplementedException();
}
