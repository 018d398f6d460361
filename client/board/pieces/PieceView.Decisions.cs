/*
 * Connects prompts of the engine to one piece on the board. Each Activate method stores a prompt
 * with its completion handler and arms it, which adds it to the set of click prompts and refreshes
 * how the piece reacts to the pointer; the matching Deactivate method undoes both. A click runs
 * the handlers of the stored prompts that are usable at that moment. SetSelected then shows the
 * choice, and for a gather or push prompt it also moves the piece towards the land or back.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The prompts that the piece can answer, and what a click on it does.
public partial class PieceView
{
    /// <summary>
    /// Decides only whether the piece is clickable; the handlers are in the pairs below. A prompt
    /// has to enter and leave both together.
    /// </summary>
    private readonly HashSet<Activation> _clickActivations = [];

    /// <summary>
    /// One slot for each kind of prompt: activating a second one of the same kind replaces the
    /// first pair.
    /// </summary>
    private GatherPiecesActivation? _gatherPiecesActivation;
    private Action? _gatherPiecesCompletionHandler;
    private PushPiecesActivation? _pushPiecesActivation;
    private Action? _pushPiecesCompletionHandler;
    private DealDamageActivation? _dealDamageActivation;
    private Action? _dealDamageCompletionHandler;
    private SelectPieceActivation? _selectPieceActivation;
    private Action? _selectPieceCompletionHandler;
    private SelectPiecesActivation? _selectPiecesActivation;
    private Action? _selectPiecesCompletionHandler;

    /// <summary>Prompts that may drag this piece.</summary>
    protected HashSet<Activation> DragActivations { get; } = [];

    /// <summary>
    /// Evaluated anew at each read, but button and collider follow only when UpdateInteractions
    /// runs.
    /// </summary>
    private bool IsClickable => _clickActivations.Any(static activation => activation.CanBeUsedByView);

    private bool IsLeavingItsPlace => _gatherPiecesActivation is { CanBeUsedByView: true } || _pushPiecesActivation is { CanBeUsedByView: true };

    public void ActivateForGatherPieces(GatherPiecesActivation activation, Action completionHandler)
    {
        (_gatherPiecesActivation, _gatherPiecesCompletionHandler) = (activation, completionHandler);
        Arm(activation);
    }

    public void DeactivateForGatherPieces(GatherPiecesActivation activation)
    {
        (_gatherPiecesActivation, _gatherPiecesCompletionHandler) = (null, null);
        Disarm(activation);
    }

    public void ActivateForPushPieces(PushPiecesActivation activation, Action completionHandler)
    {
        (_pushPiecesActivation, _pushPiecesCompletionHandler) = (activation, completionHandler);
        Arm(activation);
    }

    public void DeactivateForPushPieces(PushPiecesActivation activation)
    {
        (_pushPiecesActivation, _pushPiecesCompletionHandler) = (null, null);
        Disarm(activation);
    }

    public void ActivateForDealDamage(DealDamageActivation activation, Action completionHandler)
    {
        (_dealDamageActivation, _dealDamageCompletionHandler) = (activation, completionHandler);
        Arm(activation);
    }

    public void DeactivateForDealDamage(DealDamageActivation activation)
    {
        // Clears the prompt as when no more damage fits, and then also takes away the marks of
        // damage already assigned.
        MakeDealDamageNonViable(activation);
        RemoveDamageSelectionIndicators();
    }

    /// <summary>No more damage can go to this piece; what was assigned stays visible.</summary>
    public void MakeDealDamageNonViable(DealDamageActivation activation)
    {
        (_dealDamageActivation, _dealDamageCompletionHandler) = (null, null);
        Disarm(activation);
    }

    public void ActivateForSelectPiece(SelectPieceActivation activation, Action completionHandler)
    {
        (_selectPieceActivation, _selectPieceCompletionHandler) = (activation, completionHandler);
        Arm(activation);
    }

    public void DeactivateForSelectPiece(SelectPieceActivation activation)
    {
        (_selectPieceActivation, _selectPieceCompletionHandler) = (null, null);
        Disarm(activation);
    }

    public void ActivateForSelectPieces(SelectPiecesActivation activation, Action completionHandler)
    {
        (_selectPiecesActivation, _selectPiecesCompletionHandler) = (activation, completionHandler);
        Arm(activation);
    }

    public void DeactivateForSelectPieces(SelectPiecesActivation activation)
    {
        (_selectPiecesActivation, _selectPiecesCompletionHandler) = (null, null);
        Disarm(activation);
    }

    /// <summary>Makes the piece react to the pointer exactly as far as a prompt can use it. True when it does.</summary>
    public virtual bool UpdateInteractions()
    {
        bool isClickable = IsClickable;
        // A piece that can only be dragged still catches the pointer and is highlighted, while its
        // button stays off.
        bool isInteractive = isClickable || DragActivations.Any(static activation => activation.CanBeUsedByView);

        if (Button != null)
            Button.Interactable = isClickable;

        if (Image != null)
            Image.CatchesPointer = isInteractive;

        // Off during the piece's own drag, even though the method still returns true then.
        if (Collider != null)
            Collider.Enabled = isInteractive && !IsDraggedItself;

        SetHighlighted(isInteractive, isInteractive ? CanClickHighlightIndex : null, true);
        return isInteractive;
    }

    /// <summary>Every prompt that waits for this piece hears of it.</summary>
    public void Clicked()
    {
        EffectsHelper.PlayEffect(GameConstants.EffectPieceSelect);
        // Each pair is read when its turn comes, so if this handler clears a later pair, that
        // prompt is not answered any more.
        Answer(_gatherPiecesActivation, _gatherPiecesCompletionHandler);
        Answer(_pushPiecesActivation, _pushPiecesCompletionHandler);
        Answer(_dealDamageActivation, _dealDamageCompletionHandler);
        Answer(_selectPieceActivation, _selectPieceCompletionHandler);
        Answer(_selectPiecesActivation, _selectPiecesCompletionHandler);
    }

    /// <summary>A piece that is to be pushed or gathered goes half the way to the land.</summary>
    public void SetSelected(bool selected, LandController? targetLand)
    {
        SetHighlighted(true, selected ? SelectedHighlightIndex : CanClickHighlightIndex, true);

        if (selected)
        {
            if (IsLeavingItsPlace)
                GoHalfway(targetLand);

            Node.ToFirst();
            return;
        }

        SetInFront(false);

        // Needs the gather or push prompt to be still set and usable. If it was deactivated
        // before, the piece is not sent back from here.
        if (!IsLeavingItsPlace)
            return;

        // A move that is still running would compete with the way back.
        Tweens.Kill(Node);
        Node.MoveTo(Upwards(ZOffset), GameConstants.PiecePartialMoveDuration);
        AdjustCountLabel(1, isFromActivation: true);
    }

    private static void Answer(Activation? activation, Action? handler)
    {
        // Asked again at the click, since the prompt may have become unusable after the last
        // UpdateInteractions.
        if (activation is { CanBeUsedByView: true })
            handler?.Invoke();
    }

    private void Arm(Activation activation)
    {
        _clickActivations.Add(activation);
        Node.ToLast();
        UpdateInteractions();
    }

    private void Disarm(Activation activation)
    {
        _clickActivations.Remove(activation);
        // Recomputed instead of switched off, because another click or drag prompt may still need
        // the piece.
        UpdateInteractions();
    }

    private void GoHalfway(LandController? targetLand)
    {
        // Comes before the search for the land: without a land view the piece is raised but
        // neither moves, sounds nor changes its count.
        SetInFront(true, FrontSorting, useGraphicRaycaster: true);

        if (FindIslandView()?.FindLandView(targetLand) is not { } land)
            return;

        var target = Vector3.Transform(land.GetCenterLocalPosition() + Upwards(ZOffset), land.Node.World);
        EffectsHelper.PlayEffect(GameConstants.EffectIslandPieceMoveShort);
        // Takes the leaving piece off the count; SetSelected adds one again on deselection.
        AdjustCountLabel(-1, isFromActivation: true);
        Tweens.Kill(Node);
        Node.MoveToWorld((Node.Position + target) / 2, GameConstants.PiecePartialMoveDuration);
    }
}
