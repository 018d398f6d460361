/*
 * Finds the hint for a prompt or a finished game action in the script and hands it to the panel.
 * The runtime class name and an optional variant from the FindVariant overloads form the key; null
 * from them means that no special case applies. Prompts and actions have their own ShowHint, and
 * both end in the one that takes a popup, which decides whether it may appear. The manager calls
 * in here only while no moment is active.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// Later games explain what comes up for the first time. A hint is found by the class of what happens, and by a variant where that matters.
public partial class TutorialManager
{
    /// <summary>
    /// Null counts as an empty list, and without a loaded script nothing is recorded.
    /// </summary>
    internal void CountAsSeen(IReadOnlyList<string>? activations)
    {
        foreach (string activation in activations ?? [])
            _dataModel?.CountAsSeen(activation);
    }

    private void ShowHint(Activation activation) =>
        ShowHint(_dataModel?.GetPopup(null, action: null, FindVariant(activation), activation.GetType().Name));

    /// <summary>
    /// The lands are written into the popup before it is queued. Pieces that came from no land drop
    /// out, and two pieces from one land name it once.
    /// </summary>
    private void ShowHint(GameAction action)
    {
        var hint = _dataModel?.GetPopup(null, action.GetType().Name, FindVariant(action), activation: null);

        // What has fallen can't be seen there any more.
        if (hint != null && action is DestroyPiecesAction loss)
            hint.HighlightLands = [.. loss.PieceFromLocations.Values.Select(static land => land?.Identifier).OfType<string>().Distinct()];

        ShowHint(hint);
    }

    /// <summary>Whoever is being led gets no hints besides.</summary>
    private void ShowHint(TutorialPopup? popup)
    {
        // LeaveAlone turns hints on and ends IsGuiding together, so hints can appear in the
        // tutorial game itself once its guided part is over.
        if (popup == null || !ArePostTutorialHintsEnabled || IsGuiding)
            return;

        Log.Debug("Found popup!");
        TutorialPanel?.EnqueuePopup(popup);
    }

    private static string? FindVariant(Activation activation) => activation switch
    {
        MovePresenceActivation move when !move.SpiritMovingPresence.PresenceOnTracks.Any() => "Reposition",
        SelectLocationActivation { SelectLocationReason: SelectLocationReason.PowerDeckToDrawFrom } => "GainCard",
        SelectLocationActivation { SelectLocationReason: SelectLocationReason.CascadingBlight } => "Cascade",

        // Whoever draws has read it when he chose between the decks.
        SelectCardActivation { SelectCardReason: SelectCardReason.ForgetPower, SourceGainPowerCardAction.IsGainingFromPowerProgressionDeck: true } => "MajorFromProgression",
        UsePowerActivation
        {
            // One land type or one of these three pairs counts; a power with another target type
            // gets no variant.
            PowerToUse.TargetType: TargetType.Jungle or TargetType.Mountain or TargetType.Sands or TargetType.Wetland
            or TargetType.JungleWetland or TargetType.MountainJungle or TargetType.MountainWetland
        } => "RestrictedLandTypes",
        _ => null,
    };

    /// <summary>
    /// The first fitting arm wins: a stage 3 card is "StageIII" even if it has an escalation, and
    /// an escalation counts only with an adversary in the game.
    /// </summary>
    private static string? FindVariant(GameAction action) => action switch
    {
        ChangeStateAction change => FindVariant(change),
        FlipCardAction { CardBeingFlipped: InvaderCardController { Stage: 3 } } => "StageIII",
        FlipCardAction { CardBeingFlipped: InvaderCardController { Escalation: true }, GameController.AdversaryController: not null } => "StageIIEscalation",
        MovePresenceAction move => FindVariant(move),
        DestroyPiecesAction { SourceAddBlightAction: not null } loss when loss.PiecesBeingDestroyed.Any(static piece => piece.IsPresence) => "PresenceByBlight",
        _ => null,
    };

    private static string? FindVariant(ChangeStateAction change)
    {
        if (change.GameController is not { } rules)
            return null;

        // No state came before, so the game is just starting. With two spirits or more this wins
        // over the cases below; with one spirit they are still tried.
        if (change.FromStateController == null && rules.NumberOfSpirits >= 2)
            return "StartGameMultipleSpirits";

        return change.ToStateController?.StateType switch
        {
            StateType.InvadersStartingAction when rules.BlightCardController is { ShouldFlipWhenHasNoBlight: true } => "StartGameBlightCard",
            StateType.AdvanceInvaderCards when HasUnexploredLand(rules) => "FailedExplore",
            _ => null,
        };
    }

    private static string? FindVariant(MovePresenceAction move)
    {
        // Only pieces that leave a presence track count. If all of them come from elsewhere the
        // list is empty, and the result is null.
        var spaces = move.PieceOrigins.OfType<PresenceTrackNodeController>().ToList();

        // This must come before the plain element test, which would match such a space too. Null
        // and empty ElementTypes are treated alike.
        if (spaces.Exists(static space => space is { TrackNodeType: TrackNodeType.Element } && space.ElementTypes?.Any() != true))
            return "AnyElement";

        if (spaces.Exists(static space => space.TrackNodeType == TrackNodeType.Element))
            return "SingleElement";

        return spaces.Exists(static space => space.TrackNodeType == TrackNodeType.ReclaimCards) ? "ReclaimOne" : null;
    }

    /// <summary>The explore card named a land that no invader can reach yet.</summary>
    private static bool HasUnexploredLand(GameController rules) =>
        rules.ExploreSlot.TopCard is InvaderCardController card
        && rules.FindLandControllers(null, land => card.LandTypes.Contains(land.LandType))
            .Any(land => !rules.GetLandsToExploreFrom(land).Any(source => source == land || source.GetAdjacentLands(land, includeOutOfPlayLands: false).Contains(land)));
}
