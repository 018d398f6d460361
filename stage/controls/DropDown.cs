namespace Quillmarsh.Stage;

/// <summary>Shows the chosen option; a click opens the list of all, a click elsewhere closes it.</summary>
public class DropDown : Control, IPointerClick, ILateStep, IFocus
{
    /// <summary>Set by the builder: where the chosen option is shown.</summary>
    public Label? Caption;
    public Image? Picture;

    /// <summary>Set by the builder: the look of the list, of the row under the pointer, of the sign beside the chosen one, and of the scroll bar. Texts look like the caption.</summary>
    public Sprite? ListPicture, RowPicture, ChosenPicture, TrackPicture, KnobPicture, KnobOver;

    /// <summary>Where there is no picture.</summary>
    public Color ListColor = new(0.07f, 0.13f, 0.16f), RowColor = new(1, 1, 1, 0.14f);

    /// <summary>Of the chosen option in the list.</summary>
    public Color ChosenColor = Color.White;

    public float RowHeight = 44;

    /// <summary>Between the list's rim and its rows.</summary>
    public float ListInset = 6;

    private DropDownList? _list;
    private int _value;

    /// <summary>Raised only when the value changes.</summary>
    public event Action<int>? Changed;

    public List<(string Text, Sprite? Picture)> Options { get; } = [];

    public bool IsOpen => _list != null;

    public int Value
    {
        get => _value;
        set
        {
            if (_value == value)
                return;

            SetSilently(value);
            Changed?.Invoke(value);
        }
    }

    public void SetSilently(int v)
    {
        _value = v;
        ShowChosen();
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (IsOpen)
            Close();
        else if (CanBeUsed)
            Open();
    }

    public void Open()
    {
        if (IsOpen || Options.Count == 0)
            return;

        ShowChosen();
        _list = new DropDownList(this);
        Refresh();
        Node.Stage!.Keyboard.SetFocus(this);
    }

    public void Close()
    {
        if (_list is not { } list)
            return;

        _list = null;
        list.Remove();
        Refresh();

        if (Node.Stage?.Keyboard is { } keyboard && keyboard.Focus == this)
            keyboard.SetFocus(null);
    }

    /// <summary>The options may have been filled since the value was set.</summary>
    void ILateStep.LateStep() => ShowChosen();

    /// <summary>Only the open list takes keys.</summary>
    bool IFocus.OnKey(Key key, bool isRepeat)
    {
        if (_list is not { } list)
            return false;

        switch (key)
        {
            case Key.Up or Key.Down:
                list.Point(list.Pointed + (key == Key.Up ? -1 : 1));
                break;
            case Key.PageUp or Key.PageDown:
                list.Point(list.Pointed + (key == Key.PageUp ? -list.PageLength : list.PageLength));
                break;
            case Key.Home or Key.End:
                list.Point(key == Key.Home ? 0 : Options.Count - 1);
                break;
            case Key.Enter or Key.Space when !isRepeat:
                Choose(list.Pointed);
                break;
            case Key.Escape or Key.Tab:
                Close();
                break;
        }

        return true;
    }

    /// <summary>Goes to the next option that begins with the letter.</summary>
    void IFocus.OnText(string text)
    {
        if (_list is not { } list || string.IsNullOrWhiteSpace(text))
            return;

        for (int i = 1; i <= Options.Count; i++)
        {
            int index = (list.Pointed + i) % Options.Count;

            if (!Options[index].Text.StartsWith(text, StringComparison.OrdinalIgnoreCase))
                continue;

            list.Point(index);
            return;
        }
    }

    void IFocus.OnFocusLost() => Close();

    private protected override bool IsInUse => IsOpen;

    internal void Choose(int index)
    {
        Close();

        if (index >= 0 && index < Options.Count)
            Value = index;
    }

    internal override void OnTurnedOff()
    {
        base.OnTurnedOff();
        Close();
    }

    private void ShowChosen()
    {
        var (text, picture) = _value >= 0 && _value < Options.Count ? Options[_value] : ("", null);

        if (Caption != null)
            Caption.Text = text;

        if (Picture == null)
            return;

        Picture.Sprite = picture;
        Picture.Enabled = picture != null;
    }
}
