using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>Pixels that painters can draw from: premultiplied, red first, rows from the top.</summary>
public sealed class Surface : IDisposable
{
    private Action<SKCanvas>? _painting;
    private SKBitmap? _pixels;
    private SKImage? _image;
    private int _imageVersion;
    private bool _isInWorld;

    public Surface(int width, int height, bool hasMipmaps = false)
    {
        Width = width;
        Height = height;
        HasMipmaps = hasMipmaps;
        Changed = new(0, 0, width, height);
        _pixels = NewPixels();
    }

    /// <summary>A finished picture. Its memory is free as soon as a painter has a copy of its own; should the pixels be needed after that, they are painted again.</summary>
    public Surface(int width, int height, Action<SKCanvas> painting, bool hasMipmaps = false)
        : this(width, height, hasMipmaps)
    {
        _painting = painting;
        PaintOn(_pixels!, painting);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>A painter that has none makes them itself.</summary>
    public bool HasMipmaps { get; }

    public SKBitmap Pixels => _pixels ??= PaintAgain();

    /// <summary>Neither pixels nor a texture: to show it costs the time of painting it.</summary>
    public bool IsSpent => _pixels == null && Texture == null;

    /// <summary>Grows with each change.</summary>
    public int Version { get; private set; } = 1;

    /// <summary>What changed since a painter took it over, rows from the top. Empty = nothing.</summary>
    public SKRectI Changed { get; private set; }

    /// <summary>What a painter keeps for this surface; it ends with it.</summary>
    public IDisposable? Texture { get; set; }

    /// <summary>A page of the atlas, shared by many pictures.</summary>
    public bool IsPage { get; internal init; }

    /// <summary>Its pixels are gone; whoever remembers a place on it asks for a new raster.</summary>
    public bool IsDropped { get; private set; }

    /// <summary>Never dropped while the stage runs.</summary>
    internal bool IsKept { get; set; }

    internal double LastUsed { get; set; }

    /// <summary>With all levels, each a quarter of the one before.</summary>
    internal long Bytes => 4L * Width * Height * (HasMipmaps ? 4 : 3) / 3;

    /// <summary>Paints on a part of it; nothing outside the part changes.</summary>
    public void Paint(SKRectI part, Action<SKCanvas> paint)
    {
        using (var canvas = new SKCanvas(Pixels))
        {
            canvas.ClipRect(part);
            canvas.Translate(part.Left, part.Top);
            paint(canvas);
        }

        Changed = Changed.IsEmpty ? part : SKRectI.Union(Changed, part);
        Version++;

        if (_isInWorld)
            Stage.Running?.MarkChanged(inWorld: true);
    }

    public void Paint(Action<SKCanvas> paint) => Paint(new(0, 0, Width, Height), paint);

    /// <summary>A material shows it: from now on the world's picture gets old when this changes.</summary>
    internal void JoinWorld() => _isInWorld = true;

    /// <summary>Leaves its texture to one of the same size, which is then filled instead of made. This surface gets a new one when it is shown again.</summary>
    public void GiveTextureTo(Surface next)
    {
        if (next == this || next.Texture != null || (next.Width, next.Height, next.HasMipmaps) != (Width, Height, HasMipmaps))
            return;

        (next.Texture, Texture) = (Texture, null);
        next.Changed = new(0, 0, next.Width, next.Height);
    }

    /// <summary>It is needed no more, as far as anybody knows: its memory is free at once. Should it be shown again after all, it is painted again.</summary>
    public void PutAway()
    {
        if (_painting == null)
            return;

        Texture?.Dispose();
        Texture = null;
        MarkTaken();
    }

    /// <summary>Called by a painter that has handed the changes over.</summary>
    public void MarkTaken()
    {
        Changed = SKRectI.Empty;

        if (_painting == null)
            return;

        _image?.Dispose();
        _image = null;
        _pixels?.Dispose();
        _pixels = null;
    }

    /// <summary>The pixels as they are now, for painting on the processor.</summary>
    internal SKImage Image
    {
        get
        {
            if (_image == null || _imageVersion != Version)
            {
                _image?.Dispose();
                _image = SKImage.FromBitmap(Pixels);
                _imageVersion = Version;
            }

            return _image;
        }
    }

    public void Dispose()
    {
        if (IsDropped)
            return;

        IsDropped = true;

        // The surface may be remembered for longer than what it showed.
        _painting = null;
        Texture?.Dispose();
        Texture = null;
        _image?.Dispose();
        _pixels?.Dispose();
    }

    private static void PaintOn(SKBitmap pixels, Action<SKCanvas> painting)
    {
        using var canvas = new SKCanvas(pixels);
        painting(canvas);
    }

    /// <summary>Empty. Where nothing is ever painted, as on a new page of the atlas, the system need not even provide memory.</summary>
    private SKBitmap NewPixels() => new(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul), SKBitmapAllocFlags.ZeroPixels);

    private SKBitmap PaintAgain()
    {
        ObjectDisposedException.ThrowIf(IsDropped, this);
        var pixels = NewPixels();
        PaintOn(pixels, _painting!);
        return pixels;
    }
}
