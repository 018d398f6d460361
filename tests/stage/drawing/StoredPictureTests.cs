using SkiaSharp;

namespace Quillmarsh.Stage.Tests;

/// <summary>What the comparison with stored pictures notices, and what it lets pass.</summary>
public sealed class StoredPictureTests
{
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(6, 640, true)] // Another driver may blend a little differently.
    [InlineData(20, 64, false)] // A pale mark is missing.
    [InlineData(90, 64, false)]
    [InlineData(90, 8, true)] // An edge has moved by a pixel.
    public void ChangesAreNoticedThatAnEyeWouldNotice(byte change, int side, bool passes)
    {
        string file = Path.GetTempFileName();
        using SKBitmap before = Paint(0, 0), after = Paint(change, side);
        StoredPicture.Save(before, file);
        var difference = StoredPicture.FindDifference(after, file);
        File.Delete(file);

        Assert.Equal(passes, difference == null);
    }

    /// <summary>A plain ground with a brighter square on it.</summary>
    private static SKBitmap Paint(byte change, int side)
    {
        var picture = new SKBitmap(640, 640);
        using var canvas = new SKCanvas(picture);
        using var paint = new SKPaint { Color = new((byte)(100 + change), 100, 100) };
        canvas.Clear(new(100, 100, 100));
        canvas.DrawRect(128, 128, side, side, paint);
        return picture;
    }
}
