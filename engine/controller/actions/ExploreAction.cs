/*
 * Adds one explorer to the target land and then journals the exploration. As an InvaderAction it
 * counts as a rule action. The body works on the target land alone.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>An explorer arrives in a land.</summary>
public class ExploreAction(
    GameController gameController,
    BaseController? source,
    LandController landToExplore,
    LandController sourceLand,
    InvaderCardController? exploreSlotInvaderCard)
    : InvaderAction(gameController, source, landToExplore)
{
    /// <summary>Where the explorer comes from; only shown.</summary>
    public LandController SourceLand { get; } = sourceLand;
    /// <summary>
    /// May be null; the journal entry is then written without a card.
    /// </summary>
    public InvaderCardController? ExploreSlotInvaderCard { get; } = exploreSlotInvaderCard;

    public override Routine DoActionRoutine()
    {
        // The explorer is added by a further action, yielded before the entry of the exploration
        // is written.
        yield return Do(Rules.AddIslandPieces(this, IslandPieceType.Explorer, [LandTargetForInvaderAction], 1));
        SetJournalIndex(Rules.Journal.RecordExploreLandJournalEntry(LandTargetForInvaderAction.Land, ExploreSlotInvaderCard?.InvaderCard));
    }

    public override string ToFriendlyString(bool pastTense) =>
        $"The Invaders {(pastTense ? "explored" : "explore")} {LandTargetForInvaderAction.Title}.";
}
