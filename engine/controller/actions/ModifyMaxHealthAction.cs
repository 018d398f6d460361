using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class ModifyMaxHealthAction(GameController g, BaseController? source, IEnumerable<IslandPieceController> piecesToModify, int healthModifier) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public IReadOnlyList<IslandPieceController> PiecesToModify { get; } = piecesToModify.ToList();
    public int HealthModifier => healthModifier;
    public DestroyPiecesAction? DestroyPiecesAction { get; private set; }
}
