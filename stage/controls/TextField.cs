/*
 * Connects the keyboard and the pointer with a TextEditor, which holds the text and the caret, and
 * shows the result in a Label with TextMarks. The first OnTurnedOn builds the window and the
 * marks; until then Show does nothing. Keys are offered to MoveCaret, then Edit, then Leave, while
 * typed and pasted text goes through Insert. Changes of the text end in ReportChange, which shows
 * them before it raises Changed; LateStep shows caret moves and the blinking. The label lies in a
 * masked window, and KeepCaretSeen shifts it so that the caret stays in view.
 */
using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>A text that the player writes: with caret, selection, clipboard and the usual keys.</summary>
public class TextField : Control, IBeginDrag, IDrag, IFocus, ILateStep
{
    private const float BlinkSeconds = 0.53f;
    private const float DoubleClickSeconds = 0.4f;
    private const float InsetAside = 18;
    private const float InsetAbove = 10;

    /// <summary>Set by the builder: shows the text. Without one, a plain label is made.</summary>
    public Label? Label;

    /// <summary>Set by the builder: shown while there is no text.</summary>
    public Graphic? Hint;

    public Color CaretColor = Color.White;
    public Color SelectionColor = new(0.45f, 0.75f, 0.95f, 0.35f);

    private readonly TextEditor _editor = new();
    private Rect? _window;
    private TextMarks? _marks;
    /// <summary>
    /// What the label was last shifted for; while these three stay the same, Show leaves the shift
    /// alone.
    /// </summary>
    private (string Text, int Caret, Vector2 Window) _seen;
    private float _sinceKey;
    /// <summary>
    /// Begins at the limit, so that the very first click is not taken for a second one.
    /// </summary>
    private float _sinceClick = DoubleClickSeconds;

    public event Action<string>? Changed;

    /// <summary>Enter, or with several lines Control and Enter.</summary>
    public event Action? Submitted;

    public bool MultiLine { get; set; }

    public string Text
    {
        get => _editor.Text;
        set
        {
            // An equal text raises no event and leaves the caret alone, so a handler of Changed
            // may set the text it was given without a loop. Any other text puts the caret at the
            // end.
            if (_editor.Text == value)
                return;

            _editor.Replace(value);
            ReportChange();
        }
    }

    public bool HasFocus => Node.Stage?.Keyboard.Focus == this;

    /// <summary>Takes the keys and selects the whole text.</summary>
    public void Focus()
    {
        if (!IsLive || !CanBeUsed)
            return;

        Node.Stage!.Keyboard.SetFocus(this);
        _editor.SelectAll();
    }

    /// <summary>Takes the keys, too, but whoever types writes on.</summary>
    public void FocusAtEnd()
    {
        Focus();
        _editor.MoveTo(Text.Length, selects: false);
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);

        if (!HasFocus)
            return;

        int place = PlaceAt(e.Position);

        // A third quick click selects the word again, since the time restarts with every click.
        if (_sinceClick < DoubleClickSeconds)
            _editor.SelectWordAt(place);
        else
            _editor.MoveTo(place, Node.Stage!.Keyboard.IsShiftDown);

        _sinceClick = _sinceKey = 0;
    }

    /// <summary>Takes the drag, so that no view above moves with it.</summary>
    public virtual void OnBeginDrag(PointerEvent e)
    {
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (HasFocus)
            _editor.MoveTo(PlaceAt(e.Position), selects: true);
    }

    private protected override bool IsInUse => HasFocus;

    void IFocus.OnFocused()
    {
        _sinceKey = 0;
        Refresh();
    }

    void IFocus.OnFocusLost() => Refresh();

    void IFocus.OnText(string text) => Insert(text);

    bool IFocus.OnKey(Key key, bool isRepeat)
    {
        _sinceKey = 0;
        var keyboard = Node.Stage!.Keyboard;

        // The order matters: a key goes on only if the step before did not use it, so with several
        // lines Enter makes a new line in Edit and does not reach Leave. Held keys repeat moves
        // and edits but do not leave the field.
        if (!MoveCaret(key, keyboard.IsCommandDown, keyboard.IsShiftDown) && !Edit(key, keyboard.IsCommandDown) && !isRepeat)
            Leave(key, keyboard);

        return true;
    }

    void ILateStep.LateStep()
    {
        float seconds = Node.Stage!.RealDelta;
        _sinceClick += seconds;
        _sinceKey += seconds;
        Show();
    }

    internal override void OnTurnedOn()
    {
        base.OnTurnedOn();
        Build();
        Show();
    }

    internal override void OnTurnedOff()
    {
        base.OnTurnedOff();

        if (HasFocus)
            Node.Stage!.Keyboard.SetFocus(null);
    }

    private bool MoveCaret(Key key, bool isCommand, bool isShift)
    {
        switch (key)
        {
            case Key.Left or Key.Right:
                _editor.Step(key == Key.Right, isCommand, isShift);
                return true;
            // The condition covers both keys. In a single line they fall through to the cases of
            // Home and End and go to the beginning or the end of the text.
            case Key.Up or Key.Down when MultiLine:
                _editor.MoveTo(PlaceInNextLine(key == Key.Up), isShift);
                return true;
            case Key.Home or Key.Up:
                _editor.MoveTo(isCommand || !MultiLine ? 0 : LineOf(_editor.Caret).FirstCharacter, isShift);
                return true;
            case Key.End or Key.Down:
                _editor.MoveTo(isCommand || !MultiLine ? Text.Length : LineOf(_editor.Caret).EndCharacter, isShift);
                return true;
            case Key.A when isCommand:
                _editor.SelectAll();
                return true;
            default:
                return false;
        }
    }

    private bool Edit(Key key, bool isCommand)
    {
        switch (key)
        {
            case Key.Backspace or Key.Delete:
                string before = Text;
                _editor.Delete(key == Key.Delete, isCommand);

                if (Text != before)
                    ReportChange();

                return true;
            case Key.Enter when MultiLine && !isCommand:
                Insert("\n");
                return true;
            case Key.C or Key.X when isCommand:
                Copy(cuts: key == Key.X);
                return true;
            case Key.V when isCommand:
                Insert(Screen.ClipboardText);
                return true;
            default:
                return false;
        }
    }

    private void Leave(Key key, Keyboard keyboard)
    {
        if (key is not (Key.Enter or Key.Escape or Key.Tab))
            return;

        // Given up before the event, so that a handler of Submitted can set the focus anew without
        // losing it again.
        keyboard.SetFocus(null);

        if (key == Key.Enter)
            Submitted?.Invoke();
        else if (key == Key.Tab)
            FindNeighbour(keyboard.IsShiftDown)?.Focus();
    }

    private void Copy(bool cuts)
    {
        if (_editor.Selected.Length == 0)
            return;

        Screen.ClipboardText = _editor.Selected;

        if (cuts)
            Insert("");
    }

    private void Insert(string text)
    {
        // Line breaks last only with several lines: otherwise "a\r\nb" becomes "a b".
        text = text.ReplaceLineEndings(MultiLine ? "\n" : " ");

        // Empty text still counts if something is selected, because cutting relies on it.
        if (text.Length == 0 && _editor.Selected.Length == 0)
            return;

        _editor.Insert(text);
        _sinceKey = 0;
        ReportChange();
    }

    private void ReportChange()
    {
        Show();
        Changed?.Invoke(Text);
    }

    private TextField? FindNeighbour(bool before)
    {
        var fields = new List<TextField>();
        Node.Root.GetInChildren(fields);
        // This field stays in the list even if it cannot be used, as the search counts from its
        // index.
        fields.RemoveAll(field => field != this && !field.CanBeUsed);
        // Adding the count keeps the index from going negative: from the first of three, one back
        // gives 0 - 1 + 3 = 2, the last.
        int index = fields.IndexOf(this) + (before ? -1 : 1) + fields.Count;
        return fields.Count > 1 ? fields[index % fields.Count] : null;
    }

    private int PlaceAt(Vector2 screen) => Label!.CharacterAt(Label.Node.Rect!.FromScreen(screen));

    private int PlaceInNextLine(bool up)
    {
        var caret = Label!.CaretAt(_editor.Caret);
        var wanted = new Vector2(caret.X, caret.Center.Y + (up ? caret.Height : -caret.Height));
        var (first, last) = (Label.CaretAt(0), Label.CaretAt(Text.Length));

        // Above the first line lies the beginning, below the last one the end.
        if (wanted.Y > first.Top)
            return 0;

        return wanted.Y < last.Y ? Text.Length : Label.CharacterAt(wanted);
    }

    private TextLine LineOf(int place)
    {
        var lines = Label!.Lines;

        // Searched from the end, so a place where two lines meet belongs to the later one: with
        // lines beginning at 0, 6 and 12, place 6 gives the second and 5 the first.
        for (int i = lines.Count - 1; i > 0; i--)
            if (lines[i].FirstCharacter <= place)
                return lines[i];

        return lines[0];
    }

    /// <summary>The label goes into a window of its own size, behind which long texts move.</summary>
    private void Build()
    {
        if (_marks != null)
            return;

        Label ??= MakeLabel();
        var text = Label.Node;
        var place = text.Rect!;
        var window = Node.Ui("Window", text.Parent);
        window.SiblingIndex = text.SiblingIndex;
        _window = window.Rect!;
        _window.AnchorMin = place.AnchorMin;
        _window.AnchorMax = place.AnchorMax;
        _window.Pivot = place.Pivot;
        (_window.SizeDelta, _window.AnchoredPosition) = (place.SizeDelta, place.AnchoredPosition);
        window.Add<Mask>();
        text.SetParent(window, keepWorld: false);
        place.Fill();
        Label.IsPlain = true;
        Label.MinimumSize = 0;
        Label.CatchesPointer = false;
        _marks = text.Add<TextMarks>(marks =>
        {
            marks.Label = Label;
            marks.Color = CaretColor;
            marks.SelectionColor = SelectionColor;
        });
    }

    private Label MakeLabel()
    {
        var text = Node.Ui("Text", Node);
        text.Rect!.Fill();
        // Narrower than the field by 18 on each side and, with several lines, lower by 10 above
        // and below. MultiLine has to be set before this, since later only the wrapping follows
        // it.
        text.Rect.SizeDelta = new(-2 * InsetAside, MultiLine ? -2 * InsetAbove : 0);
        return text.Add<Label>(label => label.Alignment = new(0, MultiLine ? 1 : 0.5f));
    }

    private void Show()
    {
        if (_marks == null)
            return;

        (Label!.Text, Label.Wraps) = (Text, MultiLine);

        if (Hint != null)
            Hint.Enabled = Text.Length == 0;

        bool hasFocus = HasFocus;
        // Without the focus the selection is hidden, though the editor keeps it. The caret is
        // shown for 0.53 seconds and hidden for as long; every key sets the time to 0, so it is
        // seen while typing.
        _marks.Show(
            hasFocus ? _editor.Start : 0,
            hasFocus ? _editor.End : 0,
            _editor.Caret,
            hasFocus && _sinceKey % (2 * BlinkSeconds) < BlinkSeconds);
        var seen = (Text, _editor.Caret, _window!.Size);

        if (_seen == seen)
            return;

        _seen = seen;
        KeepCaretSeen();
    }

    private void KeepCaretSeen()
    {
        var place = Label!.Node.Rect!;
        var caret = Label.CaretAt(_editor.Caret);
        var (text, window, shift) = (Label.PreferredSize, _window!.Size, place.AnchoredPosition);
        var middle = place.Local.Center;

        // Lines that wrap never leave the window.
        shift.X = MultiLine ? 0 : KeepSeen(shift.X, caret.X - middle.X, caret.X - middle.X, window.X, text.X, Label.Alignment.X);
        shift.Y = KeepSeen(shift.Y, caret.Y - middle.Y, caret.Top - middle.Y, window.Y, text.Y, Label.Alignment.Y);
        place.AnchoredPosition = shift;
    }

    /// <summary>The smallest move along one axis that shows the caret, without a gap beside the text. Places count from the middle.</summary>
    private static float KeepSeen(float shift, float low, float high, float window, float text, float alignment)
    {
        float over = text - window;

        if (over <= 0)
            return 0;

        // The alignment says on which side the excess lies: a text of 300 in a window of 200 may
        // shift from -100 to 0 with alignment 0, from -50 to 50 with 0.5, and from 0 to 100 with
        // 1.
        shift = Math.Clamp(shift, -over * (1 - alignment), over * alignment);

        // The caret is beyond the right or upper rim: at 150 from the middle of a window of 200,
        // the shift becomes 100 - 150 = -50.
        if (high + shift > window / 2)
            return window / 2 - high;

        return low + shift < -window / 2 ? -window / 2 - low : shift;
    }
}
