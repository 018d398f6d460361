using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The prompts that the piece can answer, and what a click on it does.
public partial class PieceView
{
    /// <summary>A solid piece that waits for its journey stands above trees.</summary>
    private const float WaitingHeight = 0.25f;

    /// <summary>In this order prompts hear of a click; any other kind comes first.</summary>
    private static readonly Type[] OrderOfAnswers =
    [
        typeof(GatherPiecesActivation), typeof(PushPiecesActivation), typeof(DealDamageActivation), typeof(SelectPieceActivation), typeof(SelectPiecesActivation),
    ];

    /// <summary>Chosen, or about to be: it keeps this light until the question has ended, wherever the pointer is.</summary>
    private bool _isSelected;

    /// <summary>From where a chosen piece has set out; known until it is back there.</summary>
    private (Node Spot, Vector3 Place)? _home;

    /// <summary>In another land, until the player has chosen all pieces.</summary>
    private Vector3? _waitingPlace;

    /// <summary>In the player's hand, or ahead in another land.</summary>
    protected bool HasLeftItsSpot => _waitingPlace != null || IsBeingDragged();

    /// <summary>Prompts that may drag this piece.</summary>
    protected HashSet<Activation> DragActivations { get; } = [];

    public override object Subject => Piece;

    /// <summary>On the flat map equal pieces cover one another: the uppermost stands for all.</summary>
    public override Component FindClickTarget(Activation activation) => FindPlacementSlot()?.PieceContainer.Children[^1].Get<PieceView>() ?? this;

    public override bool CanBeTakenBack => _isSelected;

    /// <summary>Ahead in another land, as long as it belongs here.</summary>
    internal bool IsAway => _waitingPlace != null && _home is var (spot, _) && Node.Parent == spot;

    /// <summary>Chosen, and still where it was: the number of its pile tells it.</summary>
    internal bool IsChosenInPlace => _isSelected && !HasLeftItsSpot;

    internal Vector3? WaitingPlace => IsAway ? _waitingPlace : null;

    private int RestingHighlightIndex => _isSelected ? SelectedHighlightIndex : CanClickHighlightIndex;

    private bool IsLeavingItsPlace => FindReplies().Exists(static reply => reply.Key is GatherPiecesActivation or PushPiecesActivation);

    public void ActivateForGatherPieces(GatherPiecesActivation activation, Action completionHandler) => Arm(activation, completionHandler);
    public void DeactivateForGatherPieces(GatherPiecesActivation activation) => Disarm(activation);
    public void ActivateForPushPieces(PushPiecesActivation activation, Action completionHandler) => Arm(activation, completionHandler);
    public void DeactivateForPushPieces(PushPiecesActivation activation) => Disarm(activation);
    public void ActivateForSelectPiece(SelectPieceActivation activation, Action completionHandler) => Arm(activation, completionHandler);
    public void DeactivateForSelectPiece(SelectPieceActivation activation) => Disarm(activation);
    public void ActivateForSelectPieces(SelectPiecesActivation activation, Action completionHandler) => Arm(activation, completionHandler);
    public void DeactivateForSelectPieces(SelectPiecesActivation activation) => Disarm(activation);
    public void ActivateForDealDamage(DealDamageActivation activation, Action completionHandler) => Arm(activation, completionHandler);

    public void DeactivateForDealDamage(DealDamageActivation activation)
    {
        Disarm(activation);
        RemoveDamageSelectionIndicators();
    }

    /// <summary>No more damage can go to this piece; what was assigned stays visible.</summary>
    public void MakeDealDamageNonViable(DealDamageActivation activation) => Disarm(activation);

    public override void Arm(Activation activation, Reply reply)
    {
        Node.ToLast();
        base.Arm(activation, reply);
    }

    public override void Disarm(Activation activation)
    {
        base.Disarm(activation);
        _isSelected &= HasActivation;
        FindPlacementSlot()?.ShowChosen();
        UpdateInteractions();
    }

    /// <summary>Makes the piece react to the pointer exactly as far as a prompt can use it. True when it does.</summary>
    public override bool UpdateInteractions()
    {
        bool isClickable = CanBeClicked;
        bool isInteractive = isClickable || DragActivations.Any(static activation => activation.CanBeUsedByView);

        if (Button != null)
            Button.Interactable = isClickable;

        if (Image != null)
            Image.CatchesPointer = isInteractive;

        if (Collider != null)
            Collider.Enabled = isInteractive && !IsDraggedItself;

        bool isLit = isInteractive || _isSelected;
        SetHighlighted(isLit, isLit ? RestingHighlightIndex : null, true);
        return isInteractive;
    }

    /// <summary>Every kind of prompt that waits for this piece hears of it.</summary>
    public void Clicked()
    {
        EffectsHelper.PlayEffect(GameConstants.EffectPieceSelect);

        foreach (var alike in FindReplies().GroupBy(static reply => reply.Key.GetType()).OrderBy(static alike => Array.IndexOf(OrderOfAnswers, alike.Key)))
            if (alike.Last() is { Key.CanBeUsedByView: true, Value.Answer: { } answer })
                answer();
    }

    /// <summary>Taken, but nobody knows yet where to: only its light changes.</summary>
    public void SetPicked(bool picked)
    {
        _isSelected = picked;
        FindPlacementSlot()?.ShowChosen();
        UpdateInteractions();
    }

    /// <summary>A piece that is to be pushed or gathered goes ahead to the land, and waits past its border.</summary>
    public void SetSelected(bool selected, LandController? targetLand)
    {
        _isSelected = selected;
        SetHighlighted(true, RestingHighlightIndex, true);

        if (!selected)
        {
            GoHome();
        }
        else if (IsLeavingItsPlace)
        {
            GoAhead(targetLand);
            Node.ToFirst();
        }

        FindPlacementSlot()?.ShowChosen();
    }

    /// <summary>Equal pieces in one place, which the player sees as one with a number. A hand that clicks twice still means them when the first is just setting out.</summary>
    internal virtual IEnumerable<PieceView> FindPile()
    {
        if (FindPlacementSlot() is not { } slot || (HasLeftItsSpot && !IsSettingOut()))
            return [this];

        return slot.PieceContainer.Children.Select(static child => child.Get<PieceView>()).OfType<PieceView>().Where(view => view == this || !view.HasLeftItsSpot);
    }

    /// <summary>Nothing has come of its journey. Whoever has arrived elsewhere meanwhile stays there.</summary>
    public void GoHome()
    {
        if (_waitingPlace == null)
            return;

        _waitingPlace = null;

        if (_home is not var (spot, place) || Node.Parent != spot)
        {
            _home = null;
            return;
        }

        SetInFront(false);
        Tweens.Kill(Node);
        Node.LocalScale = Vector3.One;
        Node.MoveTo(place, GameConstants.PiecePartialMoveDuration).Then(() => _home = null);
        AdjustCountLabel(1, isFromActivation: true);
    }

    private bool IsSettingOut() => IsAway && _home is var (_, place) && Vector3.Distance(Node.LocalPosition, place) < FlatPieces.Size / 2;

    private void GoAhead(LandController? targetLand)
    {
        if (FindIslandView()?.FindLandView(targetLand) is not { } land)
            return;

        SetInFront(true, FrontSorting, useGraphicRaycaster: true);

        Tweens.Kill(Node);
        Node.LocalScale = Vector3.One;
        var (place, scale) = land.FindWaitingPlace(this);
        _waitingPlace = place;

        if (_home?.Spot != Node.Parent)
            _home = (Node.Parent!, Node.LocalPosition);

        EffectsHelper.PlayEffect(GameConstants.EffectIslandPieceMoveShort);
        AdjustCountLabel(-1, isFromActivation: true);
        Node.ScaleTo(scale, GameConstants.PiecePartialMoveDuration);
        Node.MoveToWorld(place + Upwards(Rect == null ? ZOffset + WaitingHeight : 0), GameConstants.PiecePartialMoveDuration);
    }
}
