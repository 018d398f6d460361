using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// A drawer that tells the player in one line for each question what to do. Spirits that are asked the same share a line.
/// It comes and goes as a whole, with its handle and its buttons: nothing of it is ever seen alone.
/// </summary>
public partial class HintPanel : Component, ILateStep
{
    /// <summary>The next question mostly follows at once: until then the answered one stays as it is.</summary>
    private const float Patience = 0.45f;

    /// <summary>Seconds after a banner: only then do the rules withdraw what can't be answered in the new step.</summary>
    private const float Pause = 0.1f;

    private const float FadeDuration = 0.15f, AsideAlpha = 0.2f;
    private const float BounceDistance = 12, BounceDuration = 0.5f;

    // Set by the builder.
    /// <summary>Holds the lines. While the drawer is closed it lies out of sight.</summary>
    public Node HintParent = null!;
    public Node Lines = null!;

    /// <summary>Otherwise more lines make it grow upwards.</summary>
    public bool GrowsDownwards;
    public Template<HintItem> HintItemPrefab = null!;

    /// <summary>The handle of the drawer and its arrow. An empty drawer has none.</summary>
    public Button ShowHideButton = null!;
    public Image ShowHideButtonImage = null!;

    /// <summary>So far to the right is the drawer open.</summary>
    public float ShowHideOffset;

    /// <summary>Stand at the right end of the drawer, above the texts.</summary>
    public Node Buttons = null!;
    public CanvasGroup DrawerGroup = null!;

    /// <summary>Of everything.</summary>
    public CanvasGroup WholeGroup = null!;

    /// <summary>A banner announces something, or a window that lies over the drawer says itself what to do.</summary>
    public Func<bool> IsCovered { get; set; } = static () => false;

    private readonly OrderedDictionary<Activation, (HintItem Item, string Text)> _items = [];

    /// <summary>None after a change.</summary>
    private string? _question;

    /// <summary>The last line after its answer. The next one takes its place.</summary>
    private (HintItem Item, string Text)? _answered;

    /// <summary>Of the closed drawer, as it was built.</summary>
    private Vector3? _hidePosition;
    private Tween? _rotateTweener, _bounceTweener;
    private bool _showing;

    /// <summary>The player has closed the drawer: it doesn't open by itself any more.</summary>
    private bool _intendedHidden;
    private float _roomForButtons;
    private bool _isAside;

    /// <summary>Seconds without a question, and since something has covered it.</summary>
    private float _idle = Patience, _free = Pause;

    /// <summary>How much is seen of everything, of the drawer, and of everything while something behind it matters more.</summary>
    private float _presence, _openness, _clearness = 1;

    internal bool IsClosedByPlayer => _intendedHidden;

    /// <summary>All that is asked now. It is looked at in every frame, and put together only after a change.</summary>
    internal string Question => _question ??= string.Join('\n', _items.Values.Select(static item => item.Text));

    private Vector3 HidePosition => _hidePosition ??= HintParent.LocalPosition;

    public void AddOrUpdateHint(Activation activation, string text)
    {
        if (!_items.TryGetValue(activation, out var known) || known.Text != text)
            _question = null;

        if (_items.TryGetValue(activation, out var entry))
        {
            if (entry.Text != text)
                _items[activation] = (entry.Item, text);
        }
        else
        {
            var item = HintItemPrefab.Create(Lines);
            ReplaceAnswered(item, text);
            _items[activation] = (item, text);

            if (!_showing)
                Show(true, immediate: false);
        }

        CollapseDuplicateHints();
        ShowHideButton.Node.SetActive(true);
    }

    public void RemoveHint(Activation activation)
    {
        if (!_items.TryGetValue(activation, out var entry))
            return;

        _items.Remove(activation);
        _question = null;

        if (_items.Count > 0)
        {
            entry.Item.Node.Destroy();
            CollapseDuplicateHints();
            return;
        }

        ForgetAnswered();
        _answered = entry;
    }

    public void Show(bool show, bool immediate)
    {
        if (show && !immediate && _intendedHidden)
        {
            Bounce();
            return;
        }

        _showing = show;
        _rotateTweener?.Stop();
        _rotateTweener = ShowHideButtonImage.Node.TurnToEuler(new(0, 0, show ? 180 : 0), GameConstants.GetAnimationDuration(FadeDuration));
    }

    /// <summary>Bound to the handle.</summary>
    public void ShowHideClicked()
    {
        _intendedHidden = _showing;
        Show(!_showing, immediate: true);
    }

    /// <summary>
    /// Of several equal lines the first one stays, with the emblems of all. It is done anew each time: spirits that have decided leave
    /// their line. The lines stand in the order of the spirits, whoever was asked first.
    /// </summary>
    public void CollapseDuplicateHints()
    {
        for (int i = 0; i < _items.Count; i++)
        {
            var (activation, (item, text)) = _items.GetAt(i);
            int first = FindFirst(text);
            item.Node.SetActive(first == i);

            if (first == i)
                item.Configure(activation, text);
            else
                _items.GetAt(first).Value.Item.Combine(activation);
        }

        foreach (var (item, _) in _items.Values.Where(static entry => entry.Item.Node.IsActive).OrderBy(static entry => entry.Item.Place)
                     .ThenBy(static entry => entry.Text, StringComparer.Ordinal).ToList())
            item.Node.ToLast();

        LeaveRoomForButtons();
    }

    /// <summary>One line without a question behind it, in an open drawer.</summary>
    internal void ShowSample(string text, Sprite? emblem)
    {
        var item = HintItemPrefab.Create(Lines);
        item.HintLabel.Text = TextHelper.ReplaceTemplates(text);
        item.SpiritImages[0].Sprite = emblem;
        item.SpiritImages[0].Node.SetActive(true);
        _showing = true;
        ShowHideButtonImage.Node.LocalEuler = new(0, 0, 180);
        ShowHideButton.Node.SetActive(true);
    }

    void ILateStep.LateStep()
    {
        bool isAsking = PutAwayButtons();
        _idle = isAsking ? 0 : _idle + Clock.RealDelta;
        _free = IsCovered() ? 0 : _free + Clock.RealDelta;

        // An answered question that was out of sight doesn't come back.
        bool isPresent = (isAsking || (_idle < Patience && _presence > 0)) && _free >= Pause;
        StepAside(BaseView.DraggingView != null);
        Approach(ref _presence, isPresent ? 1 : 0);
        Approach(ref _clearness, _isAside ? AsideAlpha : 1);
        WholeGroup.Alpha = _presence * _clearness;
        WholeGroup.BlocksPointer = isPresent && !_isAside;

        if (_presence == 0 && !isAsking)
            Rest();

        Approach(ref _openness, _showing ? 1 : 0);
        DrawerGroup.Alpha = _openness;
        HintParent.LocalPosition = HidePosition + new Vector3(_openness > 0 ? ShowHideOffset : 0, 0, 0);
        HintParent.Rect!.SizeDelta = HintParent.Rect.SizeDelta with { Y = Math.Max(HintTemplate.Height, Lines.Rect!.Size.Y) };
        float room = 0;

        for (int i = 0; i < Buttons.Children.Count; i++)
            if (Buttons.Children[i].IsActive)
                room += Buttons.Children[i].Rect!.SizeDelta.X + HintTemplate.ButtonGap;

        if (room == _roomForButtons)
            return;

        _roomForButtons = room;
        LeaveRoomForButtons();
    }

    /// <summary>They stand beside the line that is nearest to the strip.</summary>
    private void LeaveRoomForButtons()
    {
        var shown = Lines.Children.Where(static line => line.IsActive && line.Get<HintItem>() != null).ToList();

        foreach (var (item, _) in _items.Values)
            item.LeaveRoom(item.Node == shown[GrowsDownwards ? 0 : ^1] ? _roomForButtons : 0);
    }

    /// <summary>What is dragged can be dropped on the lands below.</summary>
    private void StepAside(bool isAside) => _isAside = isAside || IsHidingChoice();

    /// <summary>Those of answered questions go when another question has come.</summary>
    /// <returns>Whether a question is open.</returns>
    private bool PutAwayButtons()
    {
        bool isAny = _items.Count > 0;

        for (int i = 0; i < Buttons.Children.Count; i++)
            isAny |= Buttons.Children[i].IsActive && !IsLeaving(Buttons.Children[i]);

        if (isAny)
            HideLeavingButtons();

        return isAny;
    }

    private void HideLeavingButtons()
    {
        for (int i = 0; i < Buttons.Children.Count; i++)
            if (IsLeaving(Buttons.Children[i]))
                Buttons.Children[i].Get<PromptButton>()!.PutAway();
    }

    private static bool IsLeaving(Node button) => button.Get<PromptButton>() is { IsLeaving: true };

    /// <summary>Nobody sees it any more.</summary>
    private void Rest()
    {
        ForgetAnswered();
        HideLeavingButtons();
        ShowHideButton.Node.SetActive(false);
    }

    private static void Approach(ref float value, float target)
    {
        float seconds = GameConstants.GetAnimationDuration(FadeDuration);
        float step = seconds > 0 ? Clock.RealDelta / seconds : 1;
        value = Math.Clamp(target, value - step, value + step);
    }

    /// <summary>Both lie one over the other for a moment. The same words again don't even blink.</summary>
    private void ReplaceAnswered(HintItem next, string text)
    {
        if (_answered is not { } answered)
            return;

        _answered = null;
        float seconds = GameConstants.GetAnimationDuration(FadeDuration);

        if (answered.Text == text || seconds <= 0 || _presence == 0)
        {
            answered.Item.Node.Destroy();
            return;
        }

        next.Node.Add<CanvasGroup>(static group => group.Alpha = 0).FadeTo(1, seconds);
        answered.Item.Node.Add<LayoutItem>(static item => item.Ignore = true);
        (answered.Item.Node.Get<CanvasGroup>() ?? answered.Item.Node.Add<CanvasGroup>()).FadeTo(0, seconds).Then(answered.Item.Node.Destroy);
        answered.Item.Node.Remove(answered.Item);
    }

    private void ForgetAnswered()
    {
        _answered?.Item.Node.Destroy();
        _answered = null;
    }

    /// <summary>There is something to read in the closed drawer.</summary>
    private void Bounce()
    {
        if (_bounceTweener is not { IsDone: false })
            _bounceTweener = ShowHideButton.Node.PunchMove(new(BounceDistance, 0, 0), BounceDuration, vibrato: 1, elasticity: 0.5f);
    }

    private int FindFirst(string text)
    {
        int first = 0;

        while (_items.GetAt(first).Value.Text != text)
            first++;

        return first;
    }
}
