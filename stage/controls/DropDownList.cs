/*
 * Builds the row list of an open DropDown, which creates a new instance for each opening and calls
 * Remove on closing. The constructor works in a fixed order: the place on the screen gives the
 * seen height, this decides whether there is a scroll bar, and the rows then go into the content
 * of the scroll view. Afterwards the owner's keys come in through Point, while the mouse reaches
 * Mark and the owner's Choose through the actions of each row. Texts and pictures of the options
 * are read only while building.
 */
namespace Quillmarsh.Stage;

/// <summary>The open list of a <see cref="DropDown"/>: above everything else, below or above its control, as long as the screen allows.</summary>
internal sealed class DropDownList
{
    private const int AboveAll = 1000;
    private const float ScreenInset = 12;
    private const float Gap = 4;
    private const float BarWidth = 14;
    private const float KnobInset = 2.5f;
    private const float TextInset = 12;
    private const float SignSide = 22;

    private readonly DropDown _owner;
    private readonly Node _root;
    private readonly ScrollView _scroll;
    private readonly List<Image> _rows = [];
    private readonly float _seenHeight;

    public DropDownList(DropDown owner)
    {
        _owner = owner;
        _root = Node.Ui("List", owner.Node);
        _root.Add<Canvas>(canvas =>
        {
            canvas.OverridesOrder = true;
            canvas.Layer = Layer.Front;
            canvas.Order = AboveAll;
        });
        _root.Add<HitTester>();
        // Ends the wheel's way up: a scroll view whose rows all fit hands the wheel to the next
        // IScroll among its parents, which is this one.
        _root.Add<ScrollStop>();
        _root.Rect!.Fill();
        AddGround();
        float rim = 2 * owner.ListInset;
        float wanted = owner.Options.Count * owner.RowHeight;
        var (top, height) = FindPlace(wanted + rim);
        _seenHeight = height - rim;
        _scroll = AddPanel(top, height, wanted);

        for (int i = 0; i < owner.Options.Count; i++)
            AddRow(i);

        // Scrolls to the chosen option and clears the other rows, which Dress has left coloured. A
        // value outside the options is clamped to a row.
        Point(owner.Value);
    }

    /// <summary>The option that Enter would choose.</summary>
    public int Pointed { get; private set; }

    /// <summary>
    /// One row fewer than fit whole, so that a page keeps a row of the last one: a height of 200
    /// holds 4 rows of 44 and moves by 3.
    /// </summary>
    public int PageLength => Math.Max(1, (int)(_seenHeight / _owner.RowHeight) - 1);

    /// <summary>
    /// Half a unit of tolerance, as taking the rim off again may leave a rounding error, and a list
    /// that fits needs no bar.
    /// </summary>
    private bool IsScrolled => _owner.Options.Count * _owner.RowHeight > _seenHeight + 0.5f;

    public void Remove() => _root.Destroy();

    /// <summary>With the keys: the option is scrolled into view.</summary>
    public void Point(int index)
    {
        // There must be at least one row, or Math.Clamp throws; DropDown does not open without
        // options.
        Mark(Math.Clamp(index, 0, _rows.Count - 1));

        if (!IsScrolled)
            return;

        // Counted downwards from the top of the content, whereas Normalized counts from below. Ten
        // rows of 44 seen through 200 hide 240; pointing at row 6 allows 108 to 264, so a list at
        // its top moves to 108 and Normalized.Y becomes 0.55.
        float top = Pointed * _owner.RowHeight, hidden = _rows.Count * _owner.RowHeight - _seenHeight;
        float now = (1 - _scroll.Normalized.Y) * hidden;
        float wanted = Math.Clamp(now, top + _owner.RowHeight - _seenHeight, top);

        if (wanted != now)
            _scroll.Normalized = new(0, 1 - wanted / hidden);
    }

    /// <summary>
    /// The mouse comes here directly, without scrolling, since the row under the pointer is already
    /// in view.
    /// </summary>
    private void Mark(int index)
    {
        Pointed = index;

        for (int i = 0; i < _rows.Count; i++)
            _rows[i].Color = i == Pointed ? PlainOrWhite(_owner.RowPicture, _owner.RowColor) : Color.Clear;
    }

    /// <summary>Covers the whole screen without being seen and takes the click that closes the list.</summary>
    private void AddGround()
    {
        var ground = Node.Ui("Ground", _root);
        var canvas = Stage.Current.CanvasSize;
        ground.Rect!.SetSize(4 * canvas.X, 4 * canvas.Y);
        ground.Add<Image>(image => image.Color = Color.Clear);
        ground.Add<Button>(button => button.Clicked += _owner.Close);
    }

    /// <summary>Below the control if there is room, otherwise on the roomier side: distance of the upper end from that of the control, and height.</summary>
    private (float Top, float Height) FindPlace(float wanted)
    {
        var rect = _owner.Node.Rect!;
        var box = rect.Local;
        var stage = Stage.Current;
        float inset = ScreenInset * stage.Scale;
        float below = box.Y - Gap - rect.FromScreen(new(0, inset)).Y;
        float above = rect.FromScreen(new(0, stage.ScreenSize.Y - inset)).Y - box.Top - Gap;

        if (wanted <= below || below >= above)
            return (box.Height + Gap, Math.Min(wanted, below));

        // With 300 wanted, 200 free below and 250 above, the list is 250 high and starts at -254,
        // so it ends 4 above the control.
        float height = Math.Min(wanted, above);
        return (-Gap - height, height);
    }

    private ScrollView AddPanel(float top, float height, float contentHeight)
    {
        float width = _owner.Node.Rect!.Size.X, inset = _owner.ListInset;
        var panel = Node.Ui("Panel", _root);
        panel.Rect!.Place(0, top, width, height);
        Dress(panel, _owner.ListPicture, _owner.ListColor);

        var window = Node.Ui("Window", panel);
        window.Rect!.Fill(inset);
        window.Add<Mask>();

        var content = Node.Ui("Content", window);
        // The rows leave room for the bar and a gap: a width of 300 with an inset of 6 gives 288,
        // or 270 with a bar.
        content.Rect!.Place(0, 0, width - 2 * inset - (IsScrolled ? BarWidth + Gap : 0), contentHeight);
        var knob = IsScrolled ? AddBar(panel) : null;
        return panel.Add<ScrollView>(view =>
        {
            view.Content = content.Rect;
            view.Window = window.Rect;
            view.VerticalKnob = knob;
            (view.Edges, view.WheelStep) = (ScrollView.Edge.Clamped, _owner.RowHeight * 3);
        });
    }

    private Rect AddBar(Node panel)
    {
        var track = Node.Ui("Bar", panel);
        (track.Rect!.AnchorMin, track.Rect.AnchorMax) = (new(1, 0), new(1, 1));
        track.Rect.SizeDelta = new(BarWidth, -2 * _owner.ListInset);
        track.Rect.AnchoredPosition = new(-_owner.ListInset - BarWidth / 2, 0);
        Dress(track, _owner.TrackPicture, Color.Clear);

        var knob = Node.Ui("Knob", track);
        // Only the inset across the track lasts; ScrollView sets the length and the place along it
        // through the anchors.
        knob.Rect!.Fill(KnobInset);
        Dress(knob, _owner.KnobPicture, _owner.RowColor);
        knob.Add<Button>(button => (button.Normal, button.Over) = (_owner.KnobPicture, _owner.KnobOver));
        return knob.Rect;
    }

    private void AddRow(int index)
    {
        var (text, picture) = _owner.Options[index];
        float width = _scroll.Content.Size.X, height = _owner.RowHeight;
        bool isChosen = index == _owner.Value;
        var row = Node.Ui("Row " + index, _scroll.Content.Node);
        row.Rect!.Place(0, index * height, width, height);
        row.Add<DropDownRow>(r => (r.Pointed, r.Chosen) = (() => Mark(index), () => _owner.Choose(index)));
        _rows.Add(Dress(row, _owner.RowPicture, _owner.RowColor));
        float left = TextInset;

        if (_owner.ChosenPicture != null)
        {
            if (isChosen)
                AddPicture(row, _owner.ChosenPicture, left, SignSide).Color = _owner.ChosenColor;

            // Kept free in every row, chosen or not, so that the texts line up.
            left += SignSide + TextInset / 2;
        }

        if (picture != null)
            left += AddPicture(row, picture, left, height * 0.8f).Node.Rect!.Size.X + TextInset;

        var label = Node.Ui("Text", row);
        label.Rect!.Place(left, 0, width - left - TextInset, height);
        label.Add<Label>(l => DressText(l, text, isChosen));
    }

    private static Image AddPicture(Node row, Sprite sprite, float left, float side)
    {
        var node = Node.Ui("Picture", row);
        // The height is given and the width follows the sprite's proportions: 64 by 32 at a side
        // of 22 becomes 44 by 22.
        node.Rect!.Place(left, (row.Rect!.Size.Y - side) / 2, side * sprite.Size.X / sprite.Size.Y, side);
        return node.Add<Image>(image => (image.Sprite, image.CatchesPointer) = (sprite, false));
    }

    private static Image Dress(Node node, Sprite? picture, Color plain) =>
        node.Add<Image>(image =>
        {
            image.Sprite = picture;
            image.Color = PlainOrWhite(picture, plain);
            image.HangsOut = true;
        });

    private static Color PlainOrWhite(Sprite? picture, Color plain) => picture == null ? plain : Color.White;

    private void DressText(Label label, string text, bool isChosen)
    {
        label.Text = text;
        label.Alignment = new(0, 0.5f);
        label.Wraps = false;
        label.CatchesPointer = false;

        if (_owner.Caption is { } caption)
        {
            label.Size = caption.Size;
            label.MinimumSize = caption.Size / 2;
            label.Weight = caption.Weight;
            label.Color = caption.Color;
            label.Icons = caption.Icons;
        }

        if (isChosen)
            label.Color = _owner.ChosenColor;
    }
}
