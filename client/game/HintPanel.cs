using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A drawer that tells the player in one line for each question what to do. Spirits that are asked the same share a line.</summary>
public class HintPanel : Component, ILateStep
{
    private const float OpeningDelay = 0.3f;
    private const float BounceDistance = 20, BounceDuration = 0.5f;

    // Set by the builder.
    /// <summary>Holds the lines and moves.</summary>
    public Node HintParent = null!;
    public Node Lines = null!;
    public Template<HintItem> HintItemPrefab = null!;

    /// <summary>The handle of the drawer and its arrow. An empty drawer has none.</summary>
    public Button ShowHideButton = null!;
    public Image ShowHideButtonImage = null!;

    /// <summary>So far to the right is the drawer open.</summary>
    public float ShowHideOffset;

    /// <summary>Stand at the right end of the drawer, above the texts.</summary>
    public Node Buttons = null!;

    private readonly OrderedDictionary<Activation, (HintItem Item, string Text)> _items = [];

    /// <summary>Of the closed drawer, as it was built.</summary>
    private Vector3? _hidePosition;
    private Tween? _showHideTweener, _rotateTweener, _bounceTweener;
    private bool _showing;

    /// <summary>The player has closed the drawer: it doesn't open by itself any more.</summary>
    private bool _intendedHidden;
    private float _roomForButtons;

    public void AddOrUpdateHint(Activation activation, string text)
    {
        if (_items.TryGetValue(activation, out var entry))
        {
            if (entry.Text != text)
                _items[activation] = (entry.Item, text);
        }
        else
        {
            _items[activation] = (HintItemPrefab.Create(Lines), text);
            _items[activation].Item.LeaveRoom(_roomForButtons);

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

        entry.Item.Node.Destroy();
        _items.Remove(activation);
        CollapseDuplicateHints();

        if (_items.Count > 0)
            return;

        Show(false, immediate: false);
        ShowHideButton.Node.SetActive(false);
    }

    public void Show(bool show, bool immediate)
    {
        _showHideTweener?.Stop();

        if (show && !immediate && _intendedHidden)
        {
            Bounce();
            return;
        }

        _showing = show;
        _rotateTweener?.Stop();
        var place = (_hidePosition ??= HintParent.LocalPosition) + new Vector3(show ? ShowHideOffset : 0, 0, 0);
        float delay = immediate ? 0 : GameConstants.GetAnimationDuration(OpeningDelay);
        _showHideTweener = HintParent.MoveTo(place, GameConstants.PanelMoveDuration).With(Ease.CubicOut).After(delay);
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
    }

    /// <summary>One line without a question behind it, in an open drawer.</summary>
    internal void ShowSample(string text, Sprite? emblem)
    {
        var item = HintItemPrefab.Create(Lines);
        item.HintLabel.Text = TextHelper.ReplaceTemplates(text);
        item.SpiritImages[0].Sprite = emblem;
        item.SpiritImages[0].Node.SetActive(true);
        HintParent.LocalPosition += new Vector3(ShowHideOffset, 0, 0);
        ShowHideButtonImage.Node.LocalEuler = new(0, 0, 180);
        ShowHideButton.Node.SetActive(true);
    }

    /// <summary>The texts leave room for the buttons beside them.</summary>
    void ILateStep.LateStep()
    {
        HintParent.Rect!.SizeDelta = HintParent.Rect.SizeDelta with { Y = Math.Max(HintTemplate.Height, Lines.Rect!.Size.Y) };
        float room = 0;

        for (int i = 0; i < Buttons.Children.Count; i++)
            if (Buttons.Children[i].IsActive)
                room += Buttons.Children[i].Rect!.SizeDelta.X + HintTemplate.ButtonGap;

        if (room == _roomForButtons)
            return;

        _roomForButtons = room;

        foreach (var (item, _) in _items.Values)
            item.LeaveRoom(room);
    }

    private void Bounce()
    {
        if (_bounceTweener is not { IsDone: false })
            _bounceTweener = HintParent.PunchMove(new(BounceDistance, 0, 0), BounceDuration, vibrato: 1, elasticity: 0.5f);
    }

    private int FindFirst(string text)
    {
        int first = 0;

        while (_items.GetAt(first).Value.Text != text)
            first++;

        return first;
    }
}
