/*
 * Turns the stack around in the model and then journals it, without a routine. The index returned
 * by the journal is kept, so JournalIndex and the Identifier built from it refer to this entry
 * afterwards.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Turns a whole stack around, so that its lowest card comes first.</summary>
public class FlipCardStackAction(GameController gameController, BaseController? source, LocationController stackToFlip) : GameAction(gameController, source)
{
    public LocationController CardStackBeingFlipped { get; } = stackToFlip;

    public override bool ShouldUseRoutines => false;

    public override void DoAction()
    {
        CardStackBeingFlipped.Location.FlipCardStack();
        SetJournalIndex(Journal.RecordFlipCardStackJournalEntry(CardStackBeingFlipped.Location));
    }

    public override string ToFriendlyString(bool pastTense) => $"{CardStackBeingFlipped.Title}'s entire stack is flipped around.";
}
