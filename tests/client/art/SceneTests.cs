/*
 * Checks the painting of card scenes from three sides: the game's pictures register without an
 * error, a sheet of samples matches a stored picture, and a malformed line is refused with a
 * telling message. PaintSamples builds the sheet by parsing each sample with SceneLine and letting
 * ScenePainter paint it into its own cell. The collection keeps these tests from running beside
 * others that share the one Stage.
 */
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Emberveil.View.CardArt;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.Tests.Client.Art;

/// <summary>Pictures out of lines.</summary>
[Collection("Stage")]
public sealed class SceneTests
{
    private const float Scale = 0.5f;
    private const int Columns = 8;
    private const int Width = 206;
    private const int Height = 132;

    [Fact]
    public void EveryLineOfTheGameCanBePainted()
    {
        using var log = new LogLines();

        try
        {
            Stage.Stage.Start(1920, 1080);
            GameAssets.Register();
            // An empty list would also pass if nothing had been registered, so two known names are
            // looked up as well.
            Assert.Empty(log.Errors);
            Assert.True(Assets.Exists("CoreMinor[Drought]"));
            Assert.True(Assets.Exists("RiverSurgesInSunlightUnique[WashAway]"));
        }
        finally
        {
            Stage.Stage.Reset();
        }
    }

    /// <summary>Every hero, mood and land. After a wanted change, the picture that the message names becomes the stored one.</summary>
    [Fact]
    public void PicturesLookAsStored()
    {
        string present = Path.Combine(AppContext.BaseDirectory, "samples-now.webp");
        using var sheet = PaintSamples();
        var difference = StoredPicture.FindDifference(sheet, Path.Combine(AppContext.BaseDirectory, "art", "samples.webp"));

        // Saved before the assertion, which throws and would leave nothing to look at.
        if (difference != null)
            StoredPicture.Save(sheet, present);

        Assert.True(difference == null, $"{difference} Now the pictures look like {present}");
    }

    [Theory]
    [InlineData("noon jungle stag veil 70 3 motes", "\"noon\" is no mood.")]
    [InlineData("night jungle unicorn veil 70 3 motes", "\"unicorn\" is no hero.")]
    [InlineData("night jungle stag veil", "seven words")]
    public void AWrongLineSaysWhatIsWrong(string line, string message) =>
        Assert.Contains(message, Assert.Throws<FormatException>(() => SceneLine.Parse(line)).Message);

    private static SKBitmap PaintSamples()
    {
        string[] lines = [.. File.ReadLines(Path.Combine(AppContext.BaseDirectory, "assets", "scenes", "samples.txt")).Where(l => l.Contains('|')).Select(l => l.Split('|')[1])];
        // Rounds the rows up: 17 lines give (17 + 7) / 8 = 3 rows, so 396 pixels of height.
        var sheet = new SKBitmap(Columns * Width, (lines.Length + Columns - 1) / Columns * Height);
        using var canvas = new SKCanvas(sheet);
        for (int i = 0; i < lines.Length; i++)
        {
            canvas.Save();
            canvas.Translate(i % Columns * Width, i / Columns * Height);
            // The clip comes before the scale, so that it counts in pixels of the sheet; after it,
            // half the cell would be cut away.
            canvas.ClipRect(new(0, 0, Width, Height));
            canvas.Scale(Scale);
            ScenePainter.Paint(canvas, SceneLine.Parse(lines[i]));
            canvas.Restore();
        }

        return sheet;
    }
}
