/*
 * Collects pieces to push and a land for each, on top of the base class that handles clicks,
 * limits and the finish button. A click on a piece reaches Toggle, which makes it wait in
 * ClickedPiece and arms the lands; a click on a land then runs Push, which stores the pair in
 * SelectedPieces and lets the base decide whether the answer is complete. A piece is either
 * waiting or selected, not both. StopWaiting undoes what WaitForLand lit, and has to run before a
 * piece is stored, the answer leaves or the prompt is disarmed.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses pieces of a land and where each of them goes: first the piece, then its land.</summary>
public class PushPiecesActivationView : PieceCollectingActivationView<PushPiecesActivation, PushActivationState>
{
    public override string? GetHintText(Activation activation)
    {
        var push = (PushPiecesActivation)activation;

        // When "skip" is all that is allowed, no piece can be clicked and there is no hint.
        // Without a restriction the comparison with true fails, and the hint is shown.
        if (GetRestrictedChoiceList(push)?.All(static choice => choice == "skip") == true)
            return null;

        // With five choices, a maximum of three, no minimum and one piece chosen, the second text
        // ends in "(2 more if you like)".
        return StateOf(push).ClickedPiece is { } clicked
            ? $"Click a land to push {GetPieceText([clicked], useThe: true, useA: true)} there."
            : $"Click {GetPieceText(push.PieceChoices, useThe: false, useA: true)} to push it{CountRest(push)}.";
    }

    protected override IReadOnlyList<PieceController> GetChoices(PushPiecesActivation activation) => activation.PieceChoices;

    protected override (int? Least, int? Most) GetLimits(PushPiecesActivation activation) =>
        (activation.MinNumberOfPiecesToPush, activation.MaxNumberOfPiecesToPush);

    /// <summary>
    /// Without a minimum the player may stop at any time, even if there is no maximum either; the
    /// base would compare 0 with 0 and say no.
    /// </summary>
    protected override bool CanFinishEarlier(PushPiecesActivation activation) =>
        activation.MinNumberOfPiecesToPush == null || base.CanFinishEarlier(activation);

    protected override IReadOnlyCollection<PieceController> GetSelected(PushPiecesActivation activation) => StateOf(activation).SelectedPieces.Keys;

    /// <summary>
    /// Null until the prompt has accepted a distribution; the base then sends the pieces home on
    /// Disarm.
    /// </summary>
    protected override IEnumerable<PieceController>? GetAnswer(PushPiecesActivation activation) => activation.PushDistribution?.Keys;

    protected override string GetFinishText(PushPiecesActivation activation) => "Finish Pushing";

    protected override void Toggle(PushPiecesActivation activation, PieceController piece, PieceView view)
    {
        var state = StateOf(activation);

        // While another piece waits for its land, this one is a part of the land on which it already stands.
        if (state.ClickedPiece is { } waiting && state.SelectedPieces.GetValueOrDefault(piece) is LandController land)
        {
            // If A waits and B is already bound for a land, a click on B sends A to that land and
            // leaves B chosen. Send is enough here, as the base checks for completeness after
            // Toggle.
            Send(activation, waiting, land);
            return;
        }

        // A click on a chosen piece only takes it back. It needs another click to wait for a new
        // land.
        if (state.SelectedPieces.Remove(piece))
        {
            view.SetSelected(false, targetLand: null);
            return;
        }

        // Read before the loop, because StopWaiting clears ClickedPiece. A second click on the
        // waiting piece thus only lets go of it.
        bool wasWaiting = state.ClickedPiece == piece;

        // A click on a land must mean one piece only, whoever asks.
        foreach (var other in ActivationAllowProceed.Keys.Cast<PushPiecesActivation>())
            StopWaiting(other);

        if (!wasWaiting)
            WaitForLand(activation, piece, view);
    }

    protected override void Forget(PushPiecesActivation activation, PieceController piece)
    {
        StateOf(activation).SelectedPieces.Remove(piece);

        // Otherwise the lands would stay armed for a piece that is no longer a choice.
        if (StateOf(activation).ClickedPiece == piece)
            StopWaiting(activation);
    }

    protected override void Intend(PushPiecesActivation activation)
    {
        // The finish button can be pressed while a piece still waits; that piece isn't part of the
        // answer.
        StopWaiting(activation);
        // The answer is a copy, so later changes to the selection don't reach it.
        IntendActivation(activation, new OrderedDictionary<PieceController, LocationController>(StateOf(activation).SelectedPieces));
    }

    protected override void Refresh(PushPiecesActivation activation)
    {
        // The base comes first, since it may forget the waiting piece, and then no land is left to
        // update.
        base.Refresh(activation);

        if (StateOf(activation).ClickedPiece == null)
            return;

        foreach (var land in activation.PushDestinationChoices)
            IslandView?.FindLandView(land)?.UpdateInteractions();
    }

    /// <summary>No power may have lit the land: fear cards push, too.</summary>
    protected override void Arm(PushPiecesActivation activation)
    {
        base.Arm(activation);
        Log.Debug("Push piece: " + activation.PieceChoices.ToCommaList(selectPredicate: static piece => piece.Identifier));
        Log.Debug("Can go to: " + activation.PushDestinationChoices.ToCommaList(selectPredicate: static land => land.Identifier));

        // The origin is marked only if all choices stand in one known land; with pieces from two
        // lands the list has two entries and nothing is shown.
        if (activation.PieceChoices.Select(static piece => piece.OwnerLandController).Distinct().ToList() is [{ } land])
            GameViewController.Marks?.ShowOrigin(activation, land, activation.DecisionMakers is [var first, ..] ? first : null);
    }

    protected override void Disarm(PushPiecesActivation activation)
    {
        GameViewController.Marks?.HideAhead(activation);
        StopWaiting(activation);
        base.Disarm(activation);
    }

    private void WaitForLand(PushPiecesActivation activation, PieceController piece, PieceView view)
    {
        StateOf(activation).ClickedPiece = piece;
        view.SetPicked(true);
        string? restricted = GetRestrictedDestination(activation);

        foreach (var land in activation.PushDestinationChoices)
            if (restricted == null || restricted == land.Identifier)
                IslandView?.FindLandView(land)?.Arm(activation, new Reply(() => Push(activation, piece, land)) { IsTarget = true });

        // Shown under the piece as key, which StopWaiting uses to hide it again.
        GameViewController.Marks?.ShowLosses(piece, activation.PushDestinationChoices.OfType<LandController>().Select(land => (land, LandLoss.ByInvader(land, FindTypes([piece])))));
    }

    private void StopWaiting(PushPiecesActivation activation)
    {
        var state = StateOf(activation);

        if (state.ClickedPiece is not { } piece)
            return;

        // Cleared before the hint is renewed, because GetHintText reads it to choose between
        // asking for a piece and asking for a land.
        state.ClickedPiece = null;
        GameViewController.Marks?.HideAhead(piece);
        IslandView?.FindPieceView(piece)?.SetPicked(false);

        if (IsAllowedToProceed(activation) != null)
            UpdateHint(activation);

        foreach (var land in activation.PushDestinationChoices)
            IslandView?.FindLandView(land)?.Disarm(activation);
    }

    private void Push(PushPiecesActivation activation, PieceController piece, LandController land)
    {
        Send(activation, piece, land);
        // A click on a land doesn't pass through the base's click handling, so completeness is
        // checked here. With a maximum of two, the second push sends the answer.
        IntendIfReady(activation);
    }

    private void Send(PushPiecesActivation activation, PieceController piece, LandController land)
    {
        StopWaiting(activation);
        StateOf(activation).SelectedPieces[piece] = land;
        IslandView?.FindPieceView(piece)?.SetSelected(true, land);
    }
}
