using System.Numerics;
using System.Reflection;
using System.Reflection.PortableExecutable;
using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>The weights of the one typeface family of the interface.</summary>
internal sealed class Typefaces(AtlasPages pages) : IDisposable
{
    private static readonly Lazy<Dictionary<string, byte[]>> Files = new(ReadFiles);

    private readonly Dictionary<Weight, Face> _faces = [];

    public Face this[Weight weight] => _faces.TryGetValue(weight, out var face) ? face : _faces[weight] = new(Files.Value["Inter-" + weight], pages);

    /// <summary>The name of a missing picture, in its place. May run on any thread.</summary>
    public static void PaintName(SKCanvas canvas, string name, Vector2 size)
    {
        using var data = SKData.CreateCopy(Files.Value["Inter-" + Weight.SemiBold]);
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

    /// <summary>The typefaces lie as a resource inside a library, which is read as a file and never loaded as code.</summary>
    private static Dictionary<string, byte[]> ReadFiles()
    {
        using var library = new PEReader(Assembly.GetExecutingAssembly().GetManifestResourceStream("Inter.dll")!);
        byte[] all = library.GetSectionData(library.PEHeaders.CorHeader!.ResourcesDirectory.RelativeVirtualAddress).GetContent().AsSpan().ToArray();
        // The first four bytes are the length of the only resource; it begins with the length of its index and a version.
        using var index = new BinaryReader(new MemoryStream(all, 4, all.Length - 4));
        int start = 8 + index.ReadInt32();
        index.ReadInt32();
        var files = new Dictionary<string, byte[]>();

        for (int count = index.ReadInt32(); count > 0; count--)
        {
            string path = index.ReadString();
            int offset = index.ReadInt32(), length = index.ReadInt32();

            if (path.EndsWith(".ttf", StringComparison.Ordinal))
                files[Path.GetFileNameWithoutExtension(path)] = all.AsSpan(start + offset, length).ToArray();
        }

        return files;
    }
}
