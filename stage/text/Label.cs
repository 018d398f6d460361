using System.Numerics;
using System.Runtime.InteropServices;

namespace Quillmarsh.Stage;

/// <summary>Text with icons.</summary>
public partial class Label : Graphic
{
    /// No text at rest gets smaller on the screen; text of several lines is meant for reading and stops earlier.
    private const float SmallestPixels = 10;
    private const float SmallestReadingPixels = 12;
    private const float ShrinkStep = 0.5f;

    private string _text = "";
    private float _size = 20;
    private float _minimumSize;
    private Weight _weight = Weight.Regular;
    private float _tracking;
    private float _leading = 1.42f;
    private Vector2 _alignment = new(0, 1);
    private bool _wraps = true;
    private bool _isPlain;
    private Func<string, Sprite?> _icons = FindIcon;

    private Markup? _markup;
    private LineBreaker? _breaker;
    private bool _isRead;
    private bool _isLaid;
    private (Vector2 Box, float CanvasScale) _laidFor;
    private float _naturalWidth;
    private float _usedSize;

    public string Text
    {
        get => _text;
        set
        {
            if (_text == value)
                return;
            _text = value;
            Reread();
        }
    }

    /// Canvas units.
    public float Size { get => _size; set => Set(ref _size, value); }

    /// Above 0: shrinks in steps of 0.5 until the text fits.
    public float MinimumSize { get => _minimumSize; set => Set(ref _minimumSize, value); }

    public Weight Weight
    {
        get => _weight;
        set
        {
            if (_weight == value)
                return;
            _weight = value;
            Reread();
        }
    }

    /// Canvas units between the letters.
    public float Tracking { get => _tracking; set => Set(ref _tracking, value); }

    /// Height of a line as a multiple of the size.
    public float Leading { get => _leading; set => Set(ref _leading, value); }

    /// (0, 1) = upper left.
    public Vector2 Alignment { get => _alignment; set => Set(ref _alignment, value); }

    /// Lines end at the right side of the rectangle.
    public bool Wraps { get => _wraps; set => Set(ref _wraps, value); }

    /// For &lt;sprite name="Town"&gt;; at first the pictures of the folder "icons".
    public Func<string, Sprite?> Icons
    {
        get => _icons;
        set
        {
            _icons = value;
            Reread();
        }
    }

    /// The width without any wrapping, and the height at the present width.
    public Vector2 PreferredSize
    {
        get
        {
            Lay();
            return new(_naturalWidth, _breaker!.Height);
        }
    }

    /// What a player types is no markup.
    internal bool IsPlain
    {
        get => _isPlain;
        set
        {
            if (_isPlain == value)
                return;
            _isPlain = value;
            Reread();
        }
    }

    /// The size after shrinking.
    internal float UsedSize
    {
        get
        {
            Lay();
            return _usedSize;
        }
    }

    internal IReadOnlyList<TextLine> Lines
    {
        get
        {
            Lay();
            return _breaker!.Lines;
        }
    }

    internal IReadOnlyList<TextSign> Signs
    {
        get
        {
            Lay();
            return _breaker!.Signs;
        }
    }

    private static Sprite? FindIcon(string name)
    {
        string address = "icons/" + name;
        if (Assets.Exists(address))
            return Assets.Sprite(address);
        AssetStore.Current.ReportMissing(address);
        return null;
    }

    private ReadOnlySpan<TextSign> SignsOf(in TextLine line) => CollectionsMarshal.AsSpan(_breaker!.Signs).Slice(line.FirstSign, line.SignCount);

    /// The left end of a line and the top of the whole text.
    private Vector2 Origin(in TextLine line)
    {
        var box = Node.Rect!.Local;
        return new(box.X + (box.Width - line.Width) * _alignment.X, box.Top - (box.Height - _breaker!.Height) * (1 - _alignment.Y));
    }

    private void Reread()
    {
        _isRead = _isLaid = false;
        MarkChanged();
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        _isLaid = false;
        MarkChanged();
    }

    private void Lay()
    {
        var wanted = (Node.Rect!.Size, Stage.Current.Scale);
        if (_isLaid && _laidFor == wanted)
            return;
        (_isLaid, _laidFor) = (true, wanted);
        if (!_isRead)
            Read();
        LayShrinking(wanted.Size, wanted.Scale);
    }

    private void Read()
    {
        var typefaces = AssetStore.Current.Typefaces;
        _markup ??= new(typefaces);
        _breaker ??= new(typefaces);
        _markup.Read(_text, _weight, _icons, _isPlain);
        _isRead = true;
    }

    private void LayShrinking(Vector2 box, float canvasScale)
    {
        LayAt(_size, float.PositiveInfinity);
        _naturalWidth = _breaker!.Width;
        float smallest = Math.Max(_minimumSize, (_wraps ? SmallestReadingPixels : SmallestPixels) / canvasScale);
        float size = _size;
        LayAt(size, _wraps ? box.X : float.PositiveInfinity);
        while (_minimumSize > 0 && size > smallest && (_breaker.Height > box.Y + 0.5f || _breaker.Width > box.X + 0.5f))
        {
            size = Math.Max(smallest, size - ShrinkStep);
            LayAt(size, _wraps ? box.X : float.PositiveInfinity);
        }

        _usedSize = size;
    }

    private void LayAt(float size, float width) => _breaker!.Lay(_markup!.Pieces, _text.Length, size, _tracking * size / _size, _leading, width);
}
