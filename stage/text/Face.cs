using HarfBuzzSharp;
using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>One weight of the typeface: shapes text and keeps the rasters of its glyphs.</summary>
internal sealed class Face : IDisposable
{
    /// <summary>Shares of the size.</summary>
    public const float Ascent = 0.969f;
    public const float Height = 1.21f;
    public const float XHeight = 0.545f;

    /// <summary>Horizontal places inside a pixel for which a glyph has rasters of its own.</summary>
    public const int Phases = 4;

    private const int Units = 10_000;
    private const float Slant = -0.2f;

    /// <summary>Light letters on a dark ground look too thin without it.</summary>
    private const float Boldness = 1 / 2.2f;

    private const int LongestKept = 4096;

    private readonly AtlasPages _pages;
    private readonly SKTypeface _typeface;
    private readonly HarfBuzzSharp.Buffer _buffer = new();

    /// <summary>Outside of the managed heap: pinned there, it would keep the free memory around it from going back to the system.</summary>
    private readonly SKData _file;
    private readonly Blob _blob;
    private readonly HarfBuzzSharp.Face _shapes;
    private readonly Font _font;
    private readonly Dictionary<string, ShapedText> _texts = [];
    private readonly Dictionary<Key, Glyph> _glyphs = [];

    public Face(byte[] data, AtlasPages pages)
    {
        _pages = pages;
        _file = SKData.CreateCopy(data);
        _typeface = SKTypeface.FromData(_file);
        _blob = new(_file.Data, data.Length, MemoryMode.ReadOnly);
        _shapes = new(_blob, 0);
        _font = new(_shapes);
        _font.SetScale(Units, Units);
    }

    private readonly record struct Key(ushort Number, int QuarterPixels, int Phase, bool IsSlanted);

    /// <summary>Kerning and joined signs included; each text is shaped once.</summary>
    public ShapedText Shape(string text) => _texts.TryGetValue(text, out var shaped) ? shaped : ShapeNew(text);

    /// <summary>The raster nearest to a size in pixels, for a pen that stands 'phase' quarters of a pixel to the right.</summary>
    public Glyph Raster(ushort number, float pixels, int phase, bool isSlanted)
    {
        var key = new Key(number, Quarters(pixels), phase, isSlanted);
        return _glyphs.TryGetValue(key, out var glyph) && glyph.Patch.Surface is not { IsDropped: true } ? glyph : _glyphs[key] = Draw(key);
    }

    /// <summary>The size in pixels of the raster that serves for a wanted one.</summary>
    public static float RasterSize(float pixels) => Quarters(pixels) / 4f;

    public void Dispose()
    {
        _font.Dispose();
        _shapes.Dispose();
        _blob.Dispose();
        _buffer.Dispose();
        _typeface.Dispose();
        _file.Dispose();
    }

    private static int Quarters(float pixels) => pixels switch
    {
        < 32 => Math.Max(4, (int)MathF.Round(pixels * 4)),
        < 96 => (int)MathF.Round(pixels) * 4,
        _ => (int)MathF.Round(pixels / 4) * 16
    };

    private ShapedText ShapeNew(string text)
    {
        _buffer.ClearContents();
        _buffer.AddUtf16(text);
        _buffer.GuessSegmentProperties();
        _font.Shape(_buffer);
        var (infos, positions) = (_buffer.GlyphInfos, _buffer.GlyphPositions);
        float[] advances = Array.ConvertAll(positions, p => p.XAdvance / (float)Units);

        // Texts that change all the time, such as typed ones, must not pile up for ever.
        if (_texts.Count >= LongestKept)
            _texts.Clear();

        return _texts[text] = new(Array.ConvertAll(infos, i => (ushort)i.Codepoint), advances, Array.ConvertAll(infos, i => (int)i.Cluster), advances.Sum());
    }

    private Glyph Draw(Key key)
    {
        using var font = new SKFont(_typeface, key.QuarterPixels / 4f)
        {
            Subpixel = true,
            Edging = SKFontEdging.Antialias,
            Hinting = SKFontHinting.None,
            LinearMetrics = true,
            BaselineSnap = false,
            SkewX = key.IsSlanted ? Slant : 0
        };
        using var outline = font.GetGlyphPath(key.Number);

        // On macOS a blank has none, elsewhere an empty one.
        if (outline?.Bounds is not { Width: > 0, Height: > 0 } box)
            return default;

        int left = (int)MathF.Floor(box.Left) - 1, top = (int)MathF.Floor(box.Top) - 1;
        int width = (int)MathF.Ceiling(box.Right) + 2 - left, height = (int)MathF.Ceiling(box.Bottom) + 1 - top;
        var patch = _pages.Draw(width, height, canvas =>
        {
            // Each system has a rasterizer of its own for letters, but all fill an outline alike.
            using var weight = SKMaskFilter.CreateGamma(Boldness);
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true, MaskFilter = weight };
            canvas.Translate((float)key.Phase / Phases - left, -top);
            canvas.DrawPath(outline, paint);
        });
        return new(patch, left, -(top + height));
    }
}
