namespace Quillmarsh.Stage;

/// <summary>Collects what the window or a test player reports, gives it to the control with the focus, and keeps the state of all keys for the frame.</summary>
internal sealed class Keyboard(Stage stage)
{
    private const int KeyCount = 256;

    /// <summary>Seconds until a held key repeats, and between its repeats.</summary>
    private const float FirstRepeat = 0.42f;
    private const float NextRepeat = 0.035f;

    private readonly List<Input> _inputs = [];
    private readonly bool[] _isDown = new bool[KeyCount];
    private readonly bool[] _isTaken = new bool[KeyCount];
    private readonly List<Key> _wentDown = [];
    private readonly List<Key> _wentUp = [];
    private Action<Input>? _take;
    private Action<float>? _repeat;
    private Key _repeated;
    private float _untilRepeat;

    private readonly record struct Input(Key Key, bool Down, string? Text);

    public IFocus? Focus { get; private set; }

    /// <summary>Something waits for the next frame.</summary>
    public bool HasInput => _inputs.Count > 0;

    public bool IsShiftDown => _isDown[(int)Key.LeftShift] || _isDown[(int)Key.RightShift];

    /// <summary>The key of shortcuts: Control, or Command on a Mac.</summary>
    public bool IsCommandDown => OperatingSystem.IsMacOS()
        ? _isDown[(int)Key.LeftCommand] || _isDown[(int)Key.RightCommand]
        : (_isDown[(int)Key.LeftControl] || _isDown[(int)Key.RightControl]) && !_isDown[(int)Key.RightAlt];

    public bool IsDown(Key key) => _isDown[(int)key] && !_isTaken[(int)key];
    public bool WentDown(Key key) => _wentDown.Contains(key);
    public bool WentUp(Key key) => _wentUp.Contains(key);

    /// <summary>For the window: counts in the next frame.</summary>
    public void Press(Key key) => _inputs.Add(new(key, true, null));

    public void Release(Key key) => _inputs.Add(new(key, false, null));

    public void Type(string text) => _inputs.Add(new(Key.None, false, text));

    /// <summary>The window lost the keyboard: no key may stay down.</summary>
    public void ReleaseAll()
    {
        // Also those whose press still waits for the next frame.
        for (int key = 0; key < KeyCount; key++)
            Release((Key)key);
    }

    public void SetFocus(IFocus? focus)
    {
        if (Focus == focus)
            return;

        var old = Focus;
        Focus = focus;
        _repeated = Key.None;
        old?.OnFocusLost();
        Focus?.OnFocused();
    }

    public void BeginFrame(float seconds)
    {
        _wentDown.Clear();
        _wentUp.Clear();

        if (Focus is Component { IsLive: false })
            SetFocus(null);

        for (int i = 0; i < _inputs.Count; i++)
            stage.Try(_inputs[i], _take ??= Take);

        _inputs.Clear();
        stage.Try(seconds, _repeat ??= Repeat);
    }

    private void Take(Input input)
    {
        if (input.Text != null)
            TakeText(input.Text);
        else if (input.Down)
            TakePress(input.Key);
        else
            TakeRelease(input.Key);
    }

    private void TakePress(Key key)
    {
        // Some systems repeat the press of a held key; ours has its own rhythm.
        if (_isDown[(int)key])
            return;

        _isDown[(int)key] = true;
        _repeated = key;
        _untilRepeat = FirstRepeat;
        _isTaken[(int)key] = !IsForProgram(key) && Focus?.OnKey(key, isRepeat: false) == true;

        if (!_isTaken[(int)key])
            _wentDown.Add(key);
    }

    /// <summary>Full screen, pictures of the screen and the like work everywhere.</summary>
    private static bool IsForProgram(Key key) => key is >= Key.F1 and <= Key.F12 or Key.PrintScreen;

    private void TakeRelease(Key key)
    {
        if (!_isDown[(int)key])
            return;

        _isDown[(int)key] = false;

        if (_repeated == key)
            _repeated = Key.None;

        if (!_isTaken[(int)key])
            _wentUp.Add(key);

        _isTaken[(int)key] = false;
    }

    private void TakeText(string text)
    {
        if (Focus == null || IsCommandDown)
            return;

        if (text.Any(char.IsControl))
            text = string.Concat(text.Where(c => !char.IsControl(c)));

        if (text.Length > 0)
            Focus.OnText(text);
    }

    private void Repeat(float seconds)
    {
        if (_repeated == Key.None || !_isTaken[(int)_repeated])
            return;

        _untilRepeat -= seconds;

        while (_untilRepeat <= 0 && _repeated != Key.None)
        {
            _untilRepeat += NextRepeat;
            Focus?.OnKey(_repeated, isRepeat: true);
        }
    }
}
