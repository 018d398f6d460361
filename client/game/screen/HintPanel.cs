using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A drawer that tells the player in one line for each question what to do. Spirits that are asked the same share a line.</summary>
public partial class HintPanel : Component, ILateStep
{
    private const float OpeningDelay = 0.3f;

    /// <summary>The next question mostly follows at once: the drawer doesn't close and open with each answer.</summary>
    private const float ClosingDelay = 0.9f;
    private const float AnsweredAlpha = 0.45f, AsideAlpha = 0.2f, AsideDuration = 0.15f;

    /// <summary>A moving drawer comes and goes as light, too.</summary>
    private const float FaintAlpha = 0.3f;
    private const float BounceDistance = 20, BounceDuration = 0.5f;

    // Set by the builder.
    /// <summary>Holds the lines and moves.</summary>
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
    public CanvasGroup ButtonGroup = null!, DrawerGroup = null!;

    /// <summary>Of everything.</summary>
    public CanvasGroup WholeGroup = null!;

    private readonly OrderedDictionary<Activation, (HintItem Item, string Text)> _items = [];

    /// <summary>The last line after its answer. It stays, pale, until the next one comes or the drawer is closed: nobody sees an empty drawer.</summary>
    private Node? _answered;

    /// <summary>Of the closed drawer, as it was built.</summary>
    private Vector3? _hidePosition;
    private Tween? _showHideTweener, _rotateTweener, _bounceTweener;
    private bool _showing;

    /// <summary>The player has closed the drawer: it doesn't open by itself any more.</summary>
    private bool _intendedHidden;
    private float _roomForButtons;
    private bool _isAside;

    internal bool IsClosedByPlayer => _intendedHidden;

    private Vector3 HidePosition => _hidePosition ??= HintParent.LocalPosition;

    public void AddOrUpdateHint(Activation activation, string text)
    {
        if (_items.TryGetValue(activation, out var entry))
        {
            if (entry.Text != text)
                _items[activation] = (entry.Item, text);
        }
        else
        {
            ForgetAnswered();
            _items[activation] = (HintItemPrefab.Create(Lines), text);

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

        if (_items.Count > 0)
        {
            entry.Item.Node.Destroy();
            CollapseDuplicateHints();
            return;
        }

        KeepAnswered(entry.Item);
        Show(false, immediate: false);
        ShowHideButton.Node.SetActive(false);
    }

    public void Show(bool show, bool immediate)
    {
        // A drawer that is just closing goes on.
        if (show && !immediate && _intendedHidden)
        {
            Bounce();
            return;
        }

        _showHideTweener?.Stop();
        _bounceTweener?.Stop();
        _showing = show;
        _rotateTweener?.Stop();
        var place = HidePosition + new Vector3(show ? ShowHideOffset : 0, 0, 0);
        float delay = immediate ? 0 : FindDelay(show, HintParent.LocalPosition == HidePosition);
        _showHideTweener = HintParent.MoveTo(place, GameConstants.PanelMoveDuration).With(Ease.CubicOut).After(delay);

        if (!show)
            _showHideTweener.Then(ForgetAnswered);

        _rotateTweener = ShowHideButtonImage.Node.TurnToEuler(new(0, 0, show ? 180 : 0), GameConstants.PanelMoveDuration).After(delay);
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
        HintParent.LocalPosition = HidePosition + new Vector3(ShowHideOffset, 0, 0);
        ShowHideButtonImage.Node.LocalEuler = new(0, 0, 180);
        ShowHideButton.Node.SetActive(true);
    }

    /// <summary>Buttons come with the drawer below them.</summary>
    void ILateStep.LateStep()
    {
        StepAside(BaseView.DraggingView != null);
        DrawerGroup.Alpha = Math.Clamp((HintParent.LocalPosition.X - HidePosition.X) / ShowHideOffset, FaintAlpha, 1);
        ButtonGroup.Alpha = _showing && !_intendedHidden ? DrawerGroup.Alpha : 1;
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
        var shown = Lines.Children.Where(static line => line.IsActive).ToList();

        foreach (var (item, _) in _items.Values)
            item.LeaveRoom(item.Node == shown[GrowsDownwards ? 0 : ^1] ? _roomForButtons : 0);
    }

    /// <summary>What is dragged can be dropped on the lands below.</summary>
    private void StepAside(bool isAside)
    {
        isAside |= IsHidingChoice();

        if (_isAside == isAside)
            return;

        _isAside = isAside;
        WholeGroup.BlocksPointer = !isAside;
        Tweens.Kill(WholeGroup);
        WholeGroup.FadeTo(isAside ? AsideAlpha : 1, AsideDuration);
    }

    /// <summary>A drawer that has begun to close turns back at once.</summary>
    private static float FindDelay(bool show, bool isClosed) => (show, isClosed) switch
    {
        (true, true) => GameConstants.GetAnimationDuration(OpeningDelay),
        (false, false) => ClosingDelay,
        _ => 0,
    };

    private void KeepAnswered(HintItem item)
    {
        _answered = item.Node;
        _answered.Add<CanvasGroup>(static group => group.Alpha = AnsweredAlpha);
        _answered.Remove(item);
    }

    private void ForgetAnswered()
    {
        _answered?.Destroy();
        _answered = null;
    }

    private void Bounce()
    {
        if (_bounceTweener is { IsDone: false })
            return;

        _bounceTweener = HintParent.PunchMove(new(BounceDistance, 0, 0), BounceDuration, vibrato: 1, elasticity: 0.5f);

        // Both moves together don't lead home if the drawer has closed meanwhile.
        _bounceTweener.Then(() =>
        {
            if (_showHideTweener is not { IsDone: false })
                HintParent.LocalPosition = HidePosition;
        });
    }

    private int FindFirst(string text)
    {
        int first = 0;

        while (_items.GetAt(first).Value.Text != text)
            first++;

        return first;
    }
}
