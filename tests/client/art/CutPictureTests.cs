using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Quillmarsh.Emberveil.Tests.Client.Art;

/// <summary>Light, shadows and outlines end inside their pictures: what reaches over the edge ends on the screen in a straight line.</summary>
public sealed class CutPictureTests
{
    private const int Room = 30;
    private const int Tolerance = 2;
    private const int FaintestSeen = 6;

    /// <summary>They go on beyond their ends: one after the other, or over the sides of the screen.</summary>
    private static readonly string[] Endless = ["Line-", "banner-"];

    [Fact]
    public void NothingReachesOverTheEdgeOfItsPicture()
    {
        var files = Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "assets"), "*.svg", SearchOption.AllDirectories)
            .Where(static file => !Endless.Any(Path.GetFileName(file).StartsWith)).ToList();

        Assert.NotEmpty(files);
        Assert.Empty(files.AsParallel().Where(IsCut).Select(Path.GetFileName).Order());
    }

    /// <summary>Paints the drawing with room around it, and looks whether anything stands there.</summary>
    private static bool IsCut(string file)
    {
        var root = XDocument.Load(file).Root!;
        int[] box = [.. root.Attribute("viewBox")!.Value.Split(' ').Select(int.Parse)];
        (int width, int height) = (box[2] + 2 * Room, box[3] + 2 * Room);
        root.SetAttributeValue("viewBox", $"{box[0] - Room} {box[1] - Room} {width} {height}");
        root.SetAttributeValue("width", width);
        root.SetAttributeValue("height", height);

        using var drawing = new SKSvg();
        using var bitmap = new SKBitmap(width, height);
        using var canvas = new SKCanvas(bitmap);
        canvas.DrawPicture(drawing.FromSvg(root.ToString(SaveOptions.DisableFormatting)));
        var picture = SKRectI.Inflate(new(Room, Room, width - Room, height - Room), Tolerance, Tolerance);
        return bitmap.Pixels.Where((color, i) => color.Alpha >= FaintestSeen && !picture.Contains(i % width, i / width)).Any();
    }
}
