/*
 * Moves blight pieces from a land to the blight card's location through the base move action, then
 * records the removal in the journal with the land and the number of pieces.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Blight returns from a land to the blight card.</summary>
public class RemoveBlightAction(GameController gameController, BaseController? source, LandController land, IEnumerable<BlightPieceController> blightToRemove)
    : MovePiecesAction(gameController, source, blightToRemove, gameController.BlightCardController!.BlightLocation, isGather: false, isPush: false)
{
    public LandController LandRemovingBlight { get; } = land;
    /// <summary>
    /// Counted from the base action's movements, not stored apart, so the journal and the text
    /// report the same number.
    /// </summary>
    public int AmountOfBlight => PieceMovements.Count;

    public override void DoAction()
    {
        base.DoAction();
        Journal.RecordRemoveBlightJournalEntry(SourceModel, LandRemovingBlight.Land, AmountOfBlight);
    }

    public override string ToFriendlyString(bool pastTense) =>
        $"{(pastTense ? "Removed" : "Removing")} {AmountOfBlight} from {LandRemovingBlight.Title}.";
}
