using System.Numerics;
using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>The weights of the one typeface family of the interface.</summary>
internal sealed class Typefaces(AtlasPages pages) : IDisposable
{
    private readonly Dictionary<Weight, Face> _faces = [];

    public Face this[Weight weight] => _faces.TryGetValue(weight, out var face) ? face : _faces[weight] = new(ReadFile(weight), pages);

    /// <summary>The name of a missing picture, in its place. May run on any thread.</summary>
    public static void PaintName(SKCanvas canvas, string name, Vector2 size)
    {
        using var data = SKData.CreateCopy(ReadFile(Weight.SemiBold));
        using var typeface = SKTypeface.FromData(data);
        using var font = new SKFont(typeface, 20);
        font.Size = Math.Min(20, 20 * size.X * 0.92f / Math.Max(1, font.MeasureText(name)));
        using var ground = new SKPaint { Color = new SKColor(0x0E, 0x23, 0x2B, 160) };
        using var ink = new SKPaint { Color = new SKColor(0xF6, 0xEF, 0xDC), IsAntialias = true };
        canvas.DrawRect(0, 0, size.X, size.Y, ground);
        canvas.DrawText(name, size.X / 2, size.Y / 2 + font.Size * 0.35f, SKTextAlign.Center, font, ink);
    }

    public void Dispose()
    {
        foreach (var face in _faces.Values)
            face.Dispose();

        _faces.Clear();
    }

    /// <summary>Each weight is a resource of this library, named like its file.</summary>
    private static byte[] ReadFile(Weight weight)
    {
        using var file = typeof(Typefaces).Assembly.GetManifestResourceStream($"Inter-{weight}.ttf")!;
        byte[] data = new byte[file.Length];
        file.ReadExactly(data);
        return data;
    }
}
