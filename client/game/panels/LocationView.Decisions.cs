using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Choosing the place by a click, and dropping something on it.
public partial class LocationView : IPointerEnter, IPointerExit, IDrop, IWorldPointer
{
    /// <summary>Set by the builder: holds the confirm buttons; without it a click answers at once.</summary>
    public Node? ButtonPanel;
    public Node? ConfirmActivationButtonParent;
    public Template<ActivationButton>? ConfirmActivationButtonTemplate;

    private Vector2? _mouseDownPosition;
    private bool _preventClick;

    public override object? Subject => _location;

    /// <summary>After the first click it may ask once more, by a button.</summary>
    public override Component FindClickTarget(Activation activation) => FindConfirmButton(activation)?.Button ?? (Component)this;

    /// <summary>Whether a click that only opened the confirm buttons does its usual work, too.</summary>
    protected virtual bool HandlesClickBesideButtons => false;

    public override bool UpdateInteractions()
    {
        bool clickable = CanBeClicked;

        if (LocationButton != null)
            LocationButton.Interactable = clickable || InspectorPanel != null;

        SetHighlighted(clickable, CanClickHighlightIndex);

        // The pointer may still rest where there is nothing to choose any more.
        if (!clickable)
        {
            SetHighlighted(false, ClickMouseOverHighlightIndex);
            SetHighlighted(false, ClickMouseDownHighlightIndex);
        }

        return clickable;
    }

    public void ActivateForSelectLocation(SelectLocationActivation activation, SelectLocationActivationView activationView, Action<LocationController> callback) =>
        Arm(activation, () => callback(_location!));

    public void DeactivateForSelectLocation(SelectLocationActivation activation) => Disarm(activation);

    public void UpdateDisplayForSelectLocation(SelectLocationActivation activation) => UpdateInteractions();

    public override void Disarm(Activation activation)
    {
        RemoveConfirmButton(activation);
        base.Disarm(activation);
    }

    /// <summary>To the place that shows the same from now on.</summary>
    public void TransferActivations(LocationView toOtherView) => HandOver(toOtherView);

    /// <summary>Bound to the location's button; the world calls it for lands.</summary>
    public void Clicked()
    {
        Log.Debug($"LocationView.Clicked: {Node.Name} [{_location?.Identifier}]");

        if (ButtonPanel is { IsActiveInScene: true })
        {
            CleanupActivationButtons();
            return;
        }

        // Who asks for the place itself comes first. One click, one answer: whatever else is to go there waits for the next.
        var usable = FindReplies().Where(static reply => reply.Value.Answer != null).OrderBy(static reply => reply.Value.IsTarget).ToList();

        foreach (var (activation, reply) in usable)
        {
            if (!reply.IsTarget)
                EffectsHelper.PlayEffect(GameConstants.EffectLandSelect);

            if (ButtonPanel == null)
            {
                reply.Answer!();
                return;
            }

            AddConfirmButton(activation, reply.Answer!);
        }

        if (usable.Count == 0 || HandlesClickBesideButtons)
            HandleClick();
    }

    public virtual void CleanupActivationButtons()
    {
        ConfirmActivationButtonParent?.DestroyAllChildren();
        ButtonPanel?.SetActive(false);
    }

    /// <summary>A click that no prompt has taken.</summary>
    public virtual void HandleClick()
    {
    }

    /// <param name="draggedView">None when nothing is dragged.</param>
    /// <param name="activation">The prompt that asks; without one, any will do.</param>
    public virtual bool AcceptsDroppedView(BaseView? draggedView, Activation? activation) => false;

    public virtual void HandleDroppedView(BaseView draggedView)
    {
    }

    public virtual void HandleDragEnter(BaseView draggedView)
    {
    }

    public virtual void HandleDragExit(BaseView draggedView)
    {
    }

    public virtual void OnPointerEnter(PointerEvent e)
    {
        if (FindDragged(e) is not { } view || !AcceptsDroppedView(view, null))
            return;

        SetHighlighted(true, DragOverHighlightIndex);
        SetHighlighted(false, CanDropHighlightIndex);
        HandleDragEnter(view);
    }

    public virtual void OnPointerExit(PointerEvent e)
    {
        if (FindDragged(e) is not { } view || !AcceptsDroppedView(view, null))
            return;

        SetHighlighted(false, DragOverHighlightIndex);
        SetHighlighted(true, CanDropHighlightIndex);
        HandleDragExit(view);
    }

    public virtual void OnDrop(PointerEvent e)
    {
        Log.Debug("LocationView.OnDrop: " + Node.Name);

        if (FindDragged(e) is not { } view || !AcceptsDroppedView(view, null))
        {
            Node.Parent?.GetInParents<SpiritView>()?.OnDrop(e);
            return;
        }

        Log.Debug("View dropped: " + view.Node.Name);
        HandleDroppedView(view);
        SetHighlighted(false);
    }

    public virtual void OnWorldEnter()
    {
    }

    public virtual void OnWorldExit()
    {
    }

    public virtual void OnWorldDown()
    {
        _mouseDownPosition = Pointer.Position;
        _preventClick = false;

        if (!Pointer.IsOverInterface && CanBeClicked)
            SetHighlighted(true, ClickMouseDownHighlightIndex);
    }

    /// <summary>Comes before <see cref="OnWorldClick"/>.</summary>
    public virtual void OnWorldUp() => _mouseDownPosition = null;

    public virtual void OnWorldClick()
    {
        if (!_preventClick && !Pointer.IsOverInterface)
            Clicked();

        _mouseDownPosition = null;
        _preventClick = false;
    }

    /// <summary>A press that moves too far pans the map and is no click.</summary>
    public override void Step()
    {
        base.Step();

        if (_preventClick || _mouseDownPosition is not { } start || Vector2.Distance(start, Pointer.Position) <= GameConstants.MouseClickDriftThreshold)
            return;

        _preventClick = true;

        if (CanBeClicked)
            SetHighlighted(true, ClickMouseOverHighlightIndex);
    }

    private static BaseView? FindDragged(PointerEvent e) => e.Dragged?.Get<BaseView>();

    private void AddConfirmButton(Activation activation, Action answer)
    {
        ButtonPanel!.SetActive(true);
        var button = ConfirmActivationButtonTemplate!.Create(ConfirmActivationButtonParent!);
        button.Configure(activation, GetConfirmText(activation), setInFront: true, () =>
        {
            answer();
            CleanupActivationButtons();
        });
    }

    /// <summary>Those of other prompts stay.</summary>
    private void RemoveConfirmButton(Activation activation)
    {
        if (FindConfirmButton(activation) is not { } button)
            return;

        button.Node.Destroy();

        if (ConfirmActivationButtonParent!.Children.Count == 0)
            CleanupActivationButtons();
    }

    private ActivationButton? FindConfirmButton(Activation activation) =>
        ConfirmActivationButtonParent?.Children.Select(static child => child.Get<ActivationButton>()).FirstOrDefault(button => button?.Activation == activation);

    private string GetConfirmText(Activation activation)
    {
        if (activation is not SelectLocationActivation { SelectLocationReason: SelectLocationReason.PowerDeckToDrawFrom })
            return "Confirm";

        string kind = _location!.IsMinorPowerDeck ? "Minor" : "Major";
        string? spirit = activation.DecisionMakers is [var first, ..] ? first.ShortTitle : null;
        return $"{spirit},\nGain a <b>{kind}</b> Power";
    }
}
