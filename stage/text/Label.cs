using System.Numerics;
using System.Runtime.InteropServices;

namespace Quillmarsh.Stage;

/// <summary>Text with icons.</summary>
public partial class Label : Graphic
{
    /// <summary>A word may be parted there, and looks whole if it isn't.</summary>
    public const char Joint = '\u200B';

    /// <summary>No text at rest gets smaller on the screen; text of several lines is meant for reading and stops earlier.</summary>
    private const float SmallestPixels = 10;
    private const float SmallestReadingPixels = 12;
    private const float ShrinkStep = 0.5f;

    private Markup? _markup;
    private LineBreaker? _breaker;
    private bool _isRead;
    private bool _isLaid;
    private (Vector2 Box, float CanvasScale) _laidFor;
    private float _naturalWidth;
    private float _usedSize;

    public string Text { get; set => SetToRead(ref field, value); } = "";

    /// <summary>Canvas units.</summary>
    public float Size { get; set => SetToLay(ref field, value); } = 20;

    /// <summary>Above 0: shrinks in steps of 0.5 until the text fits.</summary>
    public float MinimumSize { get; set => SetToLay(ref field, value); }

    /// <summary>Its node is shown larger by this factor while it is read, so it may shrink further.</summary>
    public float Enlargement { get; set => SetToLay(ref field, value); } = 1;

    public Weight Weight { get; set => SetToRead(ref field, value); } = Weight.Regular;

    /// <summary>Canvas units between the letters.</summary>
    public float Tracking { get; set => SetToLay(ref field, value); }

    /// <summary>Height of a line as a multiple of the size.</summary>
    public float Leading { get; set => SetToLay(ref field, value); } = 1.42f;

    /// <summary>(0, 1) = upper left.</summary>
    public Vector2 Alignment { get; set => SetToLay(ref field, value); } = new(0, 1);

    /// <summary>Lines end at the right side of the rectangle.</summary>
    public bool Wraps { get; set => SetToLay(ref field, value); } = true;

    /// <summary>For &lt;sprite name="Town"&gt;; at first the pictures of the folder "icons".</summary>
    public Func<string, Sprite?> Icons { get; set => SetToRead(ref field, value); } = FindIcon;

    /// <summary>The width without any wrapping, and the height at the present width.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            Lay();
            return new(_naturalWidth, _breaker!.Height);
        }
    }

    /// <summary>The size after shrinking.</summary>
    public float UsedSize
    {
        get
        {
            Lay();
            return _usedSize;
        }
    }

    /// <summary>What a player types is no markup.</summary>
    internal bool IsPlain { get; set => SetToRead(ref field, value); }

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

    /// <summary>The left end of a line and the top of the whole text.</summary>
    private Vector2 Origin(in TextLine line)
    {
        var box = Node.Rect!.Local;
        return new(box.X + (box.Width - line.Width) * Alignment.X, box.Top - (box.Height - _breaker!.Height) * (1 - Alignment.Y));
    }

    /// <summary>For what decides which letters and icons there are.</summary>
    private void SetToRead<T>(ref T field, T value) => _isRead &= !SetToLay(ref field, value);

    /// <summary>For what only moves them.</summary>
    private bool SetToLay<T>(ref T field, T value)
    {
        bool isNew = Set(ref field, value);
        _isLaid &= !isNew;
        return isNew;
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
        _markup.Read(Text, Weight, Icons, IsPlain);
        _isRead = true;
    }

    private void LayShrinking(Vector2 box, float canvasScale)
    {
        LayAt(Size, float.PositiveInfinity);
        _naturalWidth = _breaker!.Width;
        float smallest = Math.Max(MinimumSize, (Wraps ? SmallestReadingPixels : SmallestPixels) / (canvasScale * Enlargement));
        float size = Size;
        LayAt(size, Wraps ? box.X : float.PositiveInfinity);

        while (MinimumSize > 0 && size > smallest && (_breaker.Height > box.Y + 0.5f || _breaker.Width > box.X + 0.5f))
        {
            size = Math.Max(smallest, size - ShrinkStep);
            LayAt(size, Wraps ? box.X : float.PositiveInfinity);
        }

        _usedSize = size;
    }

    private void LayAt(float size, float width) => _breaker!.Lay(_markup!.Pieces, Text.Length, size, Tracking * size / Size, Leading, width);
}
