using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What the player can do with the card at the moment.
public partial class CardView : IPointerDown, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>After a choice no tooltip opens for so long: the pointer still rests there.</summary>
    private const float TooltipPauseAfterChoice = 0.5f;

    /// <summary>Until the player has seen which card lies under the pointer now.</summary>
    internal const float TimeToNotice = 0.8f;

    /// <summary>Leaves room for the name of the card.</summary>
    private const float EffectsGap = 44;

    private SelectEffectActivation? _selectEffectActivation;
    private Action<Effect>? _selectEffectCompletionHandler;

    /// <summary>Where the card stands, when it came there, and the pointer that has rested since then.</summary>
    private float _place = float.MinValue;
    private float _slidAt;
    private System.Numerics.Vector2? _slidUnder;

    /// <summary>A click now was meant for the card that lay there before.</summary>
    protected bool HasSlidUnderPointer => _slidUnder != null;

    /// <summary>Another card goes for it, or it goes itself. Nothing takes that back: only who has pointed at it means it.</summary>
    private bool IsNewcomer => _card != null && FindArmed<SelectCardActivation>()?.SourceGainPowerCardAction?.PowerCardBeingGained == _card;

    private float? _lastClickTime;
    private float? _touchDownTime;

    public override object? Subject => Card;

    public override Component FindClickTarget(Activation activation) => ActivationButton is { Node.IsActive: true } button ? button : this;

    /// <summary>A power is gained by a click on the face itself.</summary>
    public void ActivateForSelectCard(SelectCardActivation activation, Action callback) =>
        Arm(activation, new Reply(callback) { Text = activation.SelectCardReason == SelectCardReason.GainPower ? null : GetButtonText(activation.SelectCardReason) });

    public void DeactivateForSelectCard(SelectCardActivation activation) => Disarm(activation);

    /// <summary>Shows what a click would do now, if anything.</summary>
    public override bool UpdateInteractions()
    {
        bool clickable = CanBeClicked;
        bool byFace = clickable && FindReplies().Exists(static reply => reply.Value.Text == null);
        CardButton.Interactable = clickable && (ActivationButton == null || byFace);
        ShowButton(clickable && !byFace);
        SetHighlighted(clickable, FindHighlightIndex(clickable));
        return clickable;
    }

    public override void Step()
    {
        const float slide = 10;
        base.Step();
        float place = Camera.Interface.ToScreen(Node.Position).X;

        if (MathF.Abs(place - _place) > slide)
            (_place, _slidAt, _slidUnder) = (place, Clock.Now, Pointer.Position);
        else if (_slidUnder != Pointer.Position || (!IsNewcomer && Clock.Now - _slidAt > TimeToNotice))
            _slidUnder = null;
    }

    public virtual void OnPointerDown(PointerEvent e) => _touchDownTime = Clock.Now;

    /// <summary>Bound to the card's button.</summary>
    public void Clicked()
    {
        Log.Debug("CardView.Clicked");
        ForgetPointer();

        if (!Platform.IsMobilePlatform)
        {
            HandleClick();
            return;
        }

        // The second tap of a pair opens the card at full size instead.
        if (Clock.Now - _lastClickTime <= GameConstants.MobileDoubleTapDelay)
        {
            CancelScheduled(nameof(HandleClick));
            _lastClickTime = _touchDownTime = null;
            return;
        }

        _lastClickTime = Clock.Now;
        Schedule(nameof(HandleClick), GameConstants.MobileDoubleTapDelay, () => HandleClick());
    }

    /// <summary>True for a long press, which is no click.</summary>
    public virtual bool HandleClick()
    {
        float pressed = Clock.Now - (_touchDownTime ?? Clock.Now);
        _touchDownTime = null;

        if (Platform.IsMobilePlatform && pressed >= GameConstants.MobileLongPressDelay)
        {
            Log.Debug("CardView.Click canceling click from long press");
            return true;
        }

        foreach (var (activation, reply) in FindReplies().OrderByDescending(IsChoice))
            if (activation.CanBeUsedByView)
                reply.Answer?.Invoke();

        return false;
    }

    /// <summary>One button for each effect. A restricted choice leaves only that one usable.</summary>
    public void ActivateForSelectEffect(SelectEffectActivation activation, string? restrictedChoice, Action<Effect> callback)
    {
        if (SelectEffectButtonParent == null || SelectEffectButtonTemplate == null)
        {
            Log.Error("Card view cannot activate for select effect!");
            return;
        }

        (_selectEffectActivation, _selectEffectCompletionHandler) = (activation, callback);
        PlaceEffects(SelectEffectButtonParent);

        foreach (var effect in activation.EffectChoices)
        {
            var button = SelectEffectButtonTemplate.Create(SelectEffectButtonParent);
            button.Node.Name = effect.Identifier;
            button.Configure(activation, effect, () => callback(effect), SelectEffectShowSpirit);
            button.ShowFullCard?.Configure(ShowFullCard);
            button.Button.Interactable = restrictedChoice == null || restrictedChoice == effect.Identifier;
        }
    }

    public void DeactivateForSelectEffect(SelectEffectActivation activation)
    {
        if (SelectEffectButtonParent == null)
        {
            Log.Error("Card view cannot deactivate for select effect!");
            return;
        }

        (_selectEffectActivation, _selectEffectCompletionHandler) = (null, null);
        SelectEffectButtonParent.DestroyAllChildren();
        Node.Get<TooltipHelper>()?.Suppress(TooltipPauseAfterChoice);
    }

    public void ShowTutorialEffectForSelectEffect(SelectEffectActivation activation, bool show)
    {
        var buttons = new List<SelectEffectButton>();
        SelectEffectButtonParent?.GetInChildren(buttons);

        foreach (var button in buttons.Where(button => button.Button.Interactable))
            button.ShowTutorialEffects(show);
    }

    /// <summary>To another view of the same card, which takes this one's place.</summary>
    public virtual void TransferActivations(CardView other)
    {
        HandOver(other);

        if (_selectEffectActivation is { } selectEffect && _selectEffectCompletionHandler is { } whenChosen)
        {
            other.ActivateForSelectEffect(selectEffect, null, whenChosen);
            DeactivateForSelectEffect(selectEffect);

            // Above the dimmer.
            if (OverrideCanvas != null && other.Node.IsActiveInScene)
                other.SetInFront(true, useGraphicRaycaster: true);

            SetInFront(false);
        }
    }

    // A card is never dragged itself: the hand or window around it scrolls.
    public virtual void OnBeginDrag(PointerEvent e) => FindScrollView()?.OnBeginDrag(e);
    public virtual void OnDrag(PointerEvent e) => FindScrollView()?.OnDrag(e);

    public virtual void OnEndDrag(PointerEvent e)
    {
        ForgetPointer();
        FindScrollView()?.OnEndDrag(e);
    }

    /// <summary>What is hidden, if only for a moment, closes its tooltip and is no longer under the pointer.</summary>
    private void ForgetPointer()
    {
        Node.SetActive(false);
        Node.SetActive(true);
    }

    private void PlaceEffects(Node effects)
    {
        var location = FindLocationView();

        // Even those of a small card are read.
        effects.LocalScale = new(MathF.Max(1, 1 / (location?.CardScale ?? 1)));
        effects.HangOn(below: IsInUpperHalf, EffectsGap + (location?.EffectsLift ?? 0));
        effects.Rect!.MoveOnScreen(Camera.Interface);
    }

    private static string GetButtonText(SelectCardReason reason)
    {
        switch (reason)
        {
            case SelectCardReason.RepeatPower: return "Repeat Card";
            case SelectCardReason.ReclaimCard: return "Reclaim Card";
            case SelectCardReason.ForgetPower: return "Forget Card";
            case SelectCardReason.FlipCard: return "Flip Card";
            case SelectCardReason.GiftPower: return "Gift Card";
            default:
                Log.Warning("Unhandled SelectCardReason: " + reason);
                return "Select Card";
        }
    }

    /// <summary>Of several prompts it serves the one that the highlight tells of: a choice of cards comes before playing and taking back.</summary>
    private void ShowButton(bool show)
    {
        if (ActivationButton == null)
            return;

        ActivationButton.Node.SetActive(show);
        if (FindReplies().Where(static reply => reply.Value.Text != null).OrderBy(IsChoice).ToList() is [.., var (activation, reply)])
            ActivationButton.Configure(activation, reply.Text!, setInFront: false, () => Answer(reply));
    }

    private static bool IsChoice(KeyValuePair<Activation, Reply> reply) => reply.Key is not (PlayPowerCardActivation or UnplayPowerCardActivation);

    /// <summary>When a card has gone, its neighbour slides under the pointer. A quick click is meant for what was there before.</summary>
    private void Answer(Reply reply)
    {
        var row = Node.GetInParents<SpiritCardBand>();

        if (row is not { HasJustMoved: true } ? !HasSlidUnderPointer : row.IsMeant(this))
            reply.Answer?.Invoke();
        else
            row?.AnswerMeantCard();
    }

    private bool IsUsable(SelectCardReason reason) => FindArmed<SelectCardActivation>() is { CanBeUsedByView: true } activation && activation.SelectCardReason == reason;

    private int? FindHighlightIndex(bool highlighted)
    {
        // The new card for which another one has to go looks different.
        if (IsUsable(SelectCardReason.ForgetPower))
            return IsNewcomer ? ReclaimHighlightIndex : ForgetHighlightIndex;

        if (IsUsable(SelectCardReason.GiftPower))
            return GiftHighlightIndex;

        if (IsUsable(SelectCardReason.ReclaimCard))
            return ReclaimHighlightIndex;

        if (FindArmed<UnplayPowerCardActivation>() is { CanBeUsedByView: true })
            return UnplayHighlightIndex;

        return highlighted ? MainHighlightIndex : null;
    }

    private ScrollView? FindScrollView() => Node.Parent?.GetInParents<ScrollView>();
}
