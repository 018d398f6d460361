using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class ReplacePieceAction(GameController g, BaseController? source, PieceController pieceToReplace, IEnumerable<PieceController> replacementPieces) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public PieceController PieceBeingReplaced => pieceToReplace;
    public IReadOnlyList<PieceController> ReplacementPieces { get; } = replacementPieces.ToList();
}
