/*
 * Opens a picture from disk in two steps, so that its size is known before its content is loaded.
 * Open reads the size from the root element of an SVG or through a codec for other formats, and
 * stores a function that loads the rest. The first Paint runs that function, and the resulting
 * painter is kept for later calls. Painters draw in the units of Size, so scaling to a raster is
 * up to the caller's canvas.
 */
using System.Numerics;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Quillmarsh.Stage;

/// <summary>A picture on the disk. Only its size is read at first; the rest when it is painted, maybe by several workers at once.</summary>
internal sealed class PictureFile
{
    /// <summary>A bit of everything that pictures of interfaces are made of.</summary>
    private const string Sample = """
        <svg xmlns="http://www.w3.org/2000/svg" width="8" height="8" viewBox="0 0 8 8">
          <defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="#fff"/><stop offset="1" stop-color="#000" stop-opacity=".5"/></linearGradient></defs>
          <g fill="none" stroke="#fff" stroke-width=".5"><path d="M1 1h6v6z" fill="url(#g)"/><circle cx="4" cy="4" r="2" transform="rotate(9)"/></g>
        </svg>
        """;

    private readonly Lazy<Action<SKCanvas>> _content;

    private PictureFile(Vector2 size, PictureKind kind, Func<Action<SKCanvas>> read)
    {
        (Size, Kind) = (size, kind);
        // In its default mode Lazy lets one thread load while others wait for the same painter. An
        // exception from loading is kept too, so each later Paint throws it again.
        _content = new(read);
    }

    /// <summary>The first drawing takes much longer than all others. On a worker, while the window opens, that costs the player nothing.</summary>
    public static void Prepare()
    {
        using var drawing = new SKSvg();
        using var surface = new SKBitmap(8, 8);
        using var canvas = new SKCanvas(surface);
        canvas.DrawPicture(drawing.FromSvg(Sample));
    }

    public Vector2 Size { get; }
    public PictureKind Kind { get; }

    /// <exception cref="InvalidDataException">It is no picture.</exception>
    public static PictureFile Open(string file)
    {
        if (file.EndsWith(".svg", StringComparison.OrdinalIgnoreCase))
            return new(SizeOfDrawing(file), PictureKind.Exact, () => Drawing(file));

        using var codec = SKCodec.Create(file) ?? throw new InvalidDataException("not a picture");
        var size = new Vector2(codec.Info.Width, codec.Info.Height);
        // The codec is closed on return and the file is opened again by name at the first Paint,
        // so it must still exist then.
        return new(size, PictureKind.Picture, () => Photograph(file, size));
    }

    public void Paint(SKCanvas canvas) => _content.Value(canvas);

    private static Vector2 SizeOfDrawing(string file)
    {
        try
        {
            // The default settings throw on a DOCTYPE, which many SVG files carry.
            using var reader = XmlReader.Create(file, new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
            reader.MoveToContent();

            if (Length(reader["width"]) is { } width && Length(reader["height"]) is { } height)
                return new(width, height);

            // Length turns zero and negative numbers into null, so "0 0 24 16" becomes null, null,
            // 24, 16. The pattern below ignores the first two and gives 24 × 16.
            float?[] box = [.. (reader["viewBox"] ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(Length)];

            if (box is [_, _, { } boxWidth, { } boxHeight])
                return new(boxWidth, boxHeight);
        }
        catch (XmlException error)
        {
            throw new InvalidDataException(error.Message, error);
        }

        throw new InvalidDataException("it doesn't say its size");
    }

    /// <summary>
    /// "24px" and "24" give 24; "100%", "2em" and "0" give null, which sends the caller on to the
    /// viewBox.
    /// </summary>
    private static float? Length(string? text) =>
        text != null && float.TryParse(text.EndsWith("px", StringComparison.Ordinal) ? text[..^2] : text, out float value) && value > 0 ? value : null;

    private static Action<SKCanvas> Drawing(string file)
    {
        // Not disposed here, because the returned painter goes on using its picture.
        var drawing = new SKSvg();
        var picture = drawing.Load(file) ?? throw new InvalidDataException(file + " can't be drawn");
        var bounds = picture.CullRect;
        return canvas =>
        {
            // Moves the upper left corner of the picture's bounds to the origin, where callers
            // expect it.
            canvas.Translate(-bounds.Left, -bounds.Top);
            canvas.DrawPicture(picture);
        };
    }

    private static Action<SKCanvas> Photograph(string file, Vector2 size)
    {
        var image = SKImage.FromEncodedData(file) ?? throw new InvalidDataException(file + " can't be read");
        return canvas => canvas.DrawImage(image, new SKRect(0, 0, size.X, size.Y), new SKSamplingOptions(SKCubicResampler.Mitchell));
    }
}
