/*
 * Scales the wanted part of each picture down to a tile and sets the tiles row by row on a sheet.
 * A full sheet is written as a numbered PNG and the next tile begins a new one. Dispose writes the
 * sheet that is only partly filled, so without it the last pictures are lost.
 */
using System.Globalization;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>Puts the pictures of a film side by side, each with its second. One that equals the picture before is left out.</summary>
internal sealed class FilmSheets(Film film, string path) : IDisposable
{
    private const int Width = 1560, MostHeight = 1300, Gap = 4;

    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>
    /// Four columns give (1560 - 4) / 4 - 4 = 385 pixels for each tile.
    /// </summary>
    private readonly int _width = (Width - Gap) / film.Columns - Gap;
    private readonly SKFont _font = new(SKTypeface.Default, 15);
    private readonly SKPaint _ink = new() { Color = SKColors.White, IsAntialias = true }, _plate = new() { Color = new(0, 0, 0, 170) };
    private SKBitmap? _sheet;
    private byte[] _last = [];
    private int _place, _sheets;

    private int Height => (int)(_width * film.Part.Height / film.Part.Width);
    /// <summary>
    /// A full screen in four columns has tiles 216 high, so (1300 - 4) / 220 gives 5 rows, 20
    /// pictures a sheet. A part too tall for the sheet still gets one row, and the sheet grows with
    /// it.
    /// </summary>
    private int Rows => Math.Max(1, (MostHeight - Gap) / (Height + Gap));

    public void Add(SKBitmap picture, float scale, float seconds)
    {
        var part = film.Part;
        var source = SKRect.Create(part.X * scale, part.Y * scale, part.Width * scale, part.Height * scale);
        using var tile = new SKBitmap(new SKImageInfo(_width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque));

        using (var canvas = new SKCanvas(tile))
        using (var image = SKImage.FromBitmap(picture))
            canvas.DrawImage(image, source, SKRect.Create(_width, Height), Smooth);

        byte[] bytes = tile.Bytes;

        // The scaled tiles are compared, so a change too small to survive the scaling is left out
        // as well. The first tile is kept, as the array is still empty.
        if (bytes.AsSpan().SequenceEqual(_last))
            return;

        _last = bytes;
        Put(tile, seconds);
    }

    public void Dispose()
    {
        Save();
        _font.Dispose();
        _ink.Dispose();
        _plate.Dispose();
    }

    private void Put(SKBitmap tile, float seconds)
    {
        _sheet ??= new(new SKImageInfo(Width, Rows * (Height + Gap) + Gap, SKColorType.Rgba8888, SKAlphaType.Opaque));
        // In four columns of 385 x 216, place 5 is the second column of the second row: x = 4 +
        // 389, y = 4 + 220.
        float x = Gap + _place % film.Columns * (_width + Gap), y = Gap + _place / film.Columns * (Height + Gap);

        using (var canvas = new SKCanvas(_sheet))
        using (var image = SKImage.FromBitmap(tile))
        {
            canvas.DrawImage(image, x, y, Smooth);
            canvas.DrawRect(x, y, 42, 20, _plate);
            canvas.DrawText(seconds.ToString("0.00", CultureInfo.InvariantCulture), x + 5, y + 15, SKTextAlign.Left, _font, _ink);
        }

        if (++_place == film.Columns * Rows)
            Save();
    }

    private void Save()
    {
        // Nothing is open if no picture came or the last one just filled its sheet.
        if (_sheet == null)
            return;

        // The last sheet ends with its last row.
        int rows = (_place + film.Columns - 1) / film.Columns;
        // The subset shares its pixels with the sheet, so it must be saved before the sheet is
        // disposed of.
        using var used = new SKBitmap();
        _sheet.ExtractSubset(used, new(0, 0, Width, rows * (Height + Gap) + Gap));
        string file = $"{path}-{++_sheets:00}.png";
        SkiaPainter.Save(used, file);
        Console.WriteLine(file);
        _sheet.Dispose();
        (_sheet, _place) = (null, 0);
    }
}
