/*
 * Registers the game's pictures while listening for errors, compares a sheet of small sample
 * scenes with a stored one, and checks the messages for malformed lines. The comparison is made
 * here pixel by pixel: Differs judges two colours, and the test allows a small share of differing
 * pixels. Stage and log handler are shared by the whole process, so the first test gives both back
 * in its finally block.
 */
using Quillmarsh.Emberveil.Common;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Emberveil.View.CardArt;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.Tests.Client.CardArt;

/// <summary>Pictures out of lines.</summary>
[Collection("Stage")]
public sealed class SceneTests
{
    private const float Scale = 0.25f;
    private const int Columns = 8;
    /// <summary>
    /// At a scale of 0.25 a cell of 103 by 66 pixels shows 412 by 264 units of the scene.
    /// </summary>
    private const int Width = 103;
    private const int Height = 66;

    /// A difference in one colour that an eye notices.
    private const int Clear = 32;

    [Fact]
    public void EveryLineOfTheGameCanBePainted()
    {
        var errors = new List<string>();
        LoggerDelegate handler = errors.Add;
        // Listens before the stage starts, so that errors from the start count too.
        Log.ErrorDelegate += handler;
        try
        {
            Stage.Stage.Start(1920, 1080);
            GameAssets.Register();
            Assert.Empty(errors);
            Assert.True(Assets.Exists("CoreMinor[Drought]"));
            Assert.True(Assets.Exists("RiverSurgesInSunlightUnique[WashAway]"));
        }
        finally
        {
            Log.ErrorDelegate -= handler;
            Stage.Stage.Reset();
        }
    }

    /// Every hero, mood and land. After a wanted change, the picture that the message names becomes the stored one.
    [Fact]
    public void PicturesLookAsStored()
    {
        string folder = Path.Combine(AppContext.BaseDirectory, "cards", "pictures"), present = Path.Combine(AppContext.BaseDirectory, "samples-now.webp");
        using var sheet = PaintSamples();
        using var stored = SKBitmap.Decode(Path.Combine(folder, "samples.webp"));
        // The sizes must be compared first, because Zip ends with the shorter list and would hide
        // missing rows. A sheet of 824 by 132 pixels has 108768, so up to 1086 may differ and 1087
        // are too many. Without a decoded picture the result is false.
        bool isSame = stored != null && stored.Info.Size == sheet.Info.Size && sheet.Pixels.Zip(stored.Pixels).Count(p => Differs(p.First, p.Second)) < sheet.Width * sheet.Height / 100;
        if (!isSame)
            File.WriteAllBytes(present, sheet.Encode(SKEncodedImageFormat.Webp, 85).ToArray());
        Assert.True(isSame, "The pictures have changed; now they look like " + present);
    }

    [Theory]
    [InlineData("noon jungle stag veil 70 3 motes", "\"noon\" is no mood.")]
    [InlineData("night jungle unicorn veil 70 3 motes", "\"unicorn\" is no hero.")]
    [InlineData("night jungle stag veil", "seven words")]
    public void AWrongLineSaysWhatIsWrong(string line, string message) =>
        Assert.Contains(message, Assert.Throws<FormatException>(() => SceneLine.Parse(line)).Message);

    private static SKBitmap PaintSamples()
    {
        // The scene stands between the first and the second bar; lines without a bar are skipped.
        string[] lines = [.. File.ReadLines(Path.Combine(AppContext.BaseDirectory, "assets", "scenes", "samples.txt")).Where(l => l.Contains('|')).Select(l => l.Split('|')[1])];
        var sheet = new SKBitmap(Columns * Width, (lines.Length + Columns - 1) / Columns * Height);
        using var canvas = new SKCanvas(sheet);
        for (int i = 0; i < lines.Length; i++)
        {
            canvas.Save();
            canvas.Translate(i % Columns * Width, i / Columns * Height);
            canvas.ClipRect(new(0, 0, Width, Height));
            canvas.Scale(Scale);
            ScenePainter.Paint(canvas, SceneLine.Parse(lines[i]));
            canvas.Restore();
        }

        return sheet;
    }

    /// <summary>
    /// One channel is enough, and the limit itself still passes: red 100 against 132 counts as the
    /// same, against 133 as different. Alpha isn't compared.
    /// </summary>
    private static bool Differs(SKColor a, SKColor b) =>
        Math.Abs(a.Red - b.Red) > Clear || Math.Abs(a.Green - b.Green) > Clear || Math.Abs(a.Blue - b.Blue) > Clear;
}
