using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Prompts that are answered on the panel. What the panel lacks is passed over.
public partial class SpiritView
{
    /// <summary>Covers the panel while the spirit can be chosen: a click on a card means the spirit, too.</summary>
    public Node? ChoiceCover;

    /// <summary>Of the pointer, anywhere on the screen.</summary>
    private (float Time, Vector2 Place) _press, _pressBefore = (float.MinValue, default);

    public override object? Subject => SpiritController;

    public override Component FindClickTarget(Activation activation) => ChoiceCover?.Get<Button>() ?? (Component)this;

    public void ActivateForSelectSpirit(SelectSpiritActivation activation, Action callback) => Arm(activation, callback);

    public void DeactivateForSelectSpirit(SelectSpiritActivation activation) => Disarm(activation);

    /// <summary>Lit like the target that it is, or as one of several choices.</summary>
    public override bool UpdateInteractions()
    {
        var replies = FindReplies();
        bool isTarget = replies.Exists(static reply => reply.Value.IsTarget);
        SetHighlighted(isTarget, CanDropHighlightIndex);

        if (!isTarget)
            SetHighlighted(replies.Count > 0, ClickHighlightIndex);

        return replies.Count > 0;
    }

    /// <summary>Answers, or else opens the panel at full size.</summary>
    public void Clicked()
    {
        if (FindReplies() is [.., var (_, reply)])
            reply.Answer?.Invoke();
        else if (!IsBesideChoosableElement() && !IsSecondHalfOfDoubleClick() && HandView?.Node.GetInParents<SpiritCardBand>()?.AnswerMeantCard() != true)
            ShowFullSpirit?.Show();
    }

    /// <summary>The first half may have sent a card away that lay there.</summary>
    private bool IsSecondHalfOfDoubleClick() =>
        _press.Time - _pressBefore.Time < GameConstants.MobileDoubleTapDelay && Vector2.Distance(_press.Place, _pressBefore.Place) < GameConstants.MouseClickDriftThreshold;

    private void FollowPresses()
    {
        if (Pointer.WentDown())
            (_pressBefore, _press) = (_press, (Clock.Now, Pointer.Position));
    }

    /// <summary>Whoever just misses an element that he picks doesn't want to read the spirit.</summary>
    private bool IsBesideChoosableElement()
    {
        const float gap = 14;

        return Array.Exists(ElementIndicators, static element =>
        {
            var rect = element.Rect!;
            var (point, box) = (rect.FromScreen(Pointer.Position), rect.Local);
            return element.ElementButton.Interactable && new Box(box.X - gap, box.Y - gap, box.Width + 2 * gap, box.Height + 2 * gap).Contains(point);
        });
    }

    public void ActivateForSelectGrowthGroup(SelectGrowthGroupActivation activation, string? restrictedChoice, Action<GrowthGroupController> callback) =>
        GrowthPanel?.ActivateForSelectGrowthGroup(activation, restrictedChoice, callback);

    public void DeactivateForSelectGrowthGroup(SelectGrowthGroupActivation activation) => GrowthPanel?.DeactivateForSelectGrowthGroup(activation);

    public void ActivateForMovePresence(
        MovePresenceActivation activation,
        MovePresenceActivationView activationView,
        string? restrictedChoice,
        Action<PresenceController, LocationController> callback) =>
        PresencePanel?.ActivateForMovePresence(activation, activationView, restrictedChoice, callback);

    public void UpdateDisplayForMovePresence(
        MovePresenceActivation activation,
        MovePresenceActivationView activationView,
        string? restrictedChoice,
        Action<PresenceController, LocationController> callback) =>
        PresencePanel?.UpdateDisplayForMovePresence(activation, activationView, restrictedChoice, callback);

    public void DeactivateForMovePresence(MovePresenceActivation activation) => PresencePanel?.DeactivateForMovePresence(activation);

    public void ActivateForChooseElements(ChooseElementsActivationView activationView, ChooseElementsActivation activation, Func<ElementType, bool> callback)
    {
        foreach (var indicator in ElementIndicators)
            indicator.ActivateForChooseElements(activationView, activation, callback);
    }

    public void UpdateDisplayForChooseElements(ChooseElementsActivationView activationView, ChooseElementsActivation activation)
    {
        foreach (var indicator in ElementIndicators)
            indicator.UpdateDisplayForChooseElements(activationView, activation);
    }

    public void DeactivateForChooseElements(ChooseElementsActivation activation)
    {
        foreach (var indicator in ElementIndicators)
            indicator.DeactivateForChooseElements(activation);
    }

    /// <summary>There is nothing to do: a power that is dropped here finds the spirit by itself.</summary>
    public void ActivateForUsePower(UsePowerActivation activation, Action callback)
    {
    }

    public void DeactivateForUsePower(UsePowerActivation activation)
    {
    }

    /// <summary>To another panel of the same spirit, which shows it already: each view hands its prompts to its twin there.</summary>
    public void TransferActivations(SpiritView toOtherView)
    {
        Log.Debug($"SpiritView.TransferActivations from {Node.Name} to {toOtherView.Node.Name}");

        HandOver(toOtherView);

        if (toOtherView.GrowthPanel is { } growth)
            GrowthPanel?.TransferActivations(growth);

        if (toOtherView.PresencePanel is { } presence)
            PresencePanel?.TransferActivations(presence);

        foreach (var indicator in ElementIndicators)
            indicator.TransferActivations(toOtherView.ElementIndicators.First(twin => twin.ElementType == indicator.ElementType));

        if (toOtherView.DiscardView is { } discard)
            DiscardView?.TransferActivations(discard);

        TransferCards(toOtherView);
    }

    private void TransferCards(SpiritView toOtherView)
    {
        var cards = new List<CardView>();
        Node.GetInChildren(cards, inactive: true);

        foreach (var view in cards)
            if (view.Card is { OwnerLocationController: { } place } card && toOtherView.FindLocationView(place)?.FindCardView(card) is { } twin)
                view.TransferActivations(twin);

        var powers = new List<PowerView>();
        Node.GetInChildren(powers, inactive: true);

        foreach (var view in powers)
            if (view.Power is { } power && (toOtherView.PlayAreaView?.FindPowerView(power) ?? toOtherView.HandView?.FindPowerView(power)) is { } twin)
                view.TransferActivations(twin);
    }
}
