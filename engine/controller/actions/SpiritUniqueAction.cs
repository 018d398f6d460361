/*
 * Hands a fixed set of pieces to the spirit, whose own routine does all the work; the action
 * itself only names the sources, the spirit and the pieces.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A spirit does what only this spirit can do.</summary>
public class SpiritUniqueAction(
    GameController gameController, IEnumerable<BaseController> sources, SpiritController spiritWithAction, IEnumerable<PieceController> piecesToAffect)
    : GameAction(gameController, sources)
{
    public SpiritController SpiritWithAction { get; } = spiritWithAction;
    /// <summary>
    /// Copied at once, so a lazy query isn't run again after the spirit's routine has begun to
    /// change the pieces it selects.
    /// </summary>
    public IEnumerable<PieceController> PiecesToAffect { get; } = [.. piecesToAffect];

    public override Routine DoActionRoutine() => SpiritWithAction.PerformSpiritUniqueAction(this, PiecesToAffect);

    public override string ToFriendlyString(bool pastTense) => $"{SpiritWithAction.Title} {SpiritWithAction.SpiritUniqueActionDescription}.";

    public override string ToString() =>
        $"[{GetType().Name}: Source={SourceModel}, SpiritWithAction={SpiritWithAction}, PiecesToAffect=[{PiecesToAffect.ToCommaList(selectPredicate: piece => piece.Title)}]]";
}
