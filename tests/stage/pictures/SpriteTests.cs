/*
 * Follows pictures from their registration in Assets to the rasters and draw commands that
 * Stage.Draw yields. Most tests register a painter that counts its calls in _painted, show the
 * picture with Show and compare the count, the commands or the surface after some frames. The
 * constructor makes painting synchronous; tests about the worker turn that off and use WaitFor,
 * which keeps frames running until the load is done. Others cover dropped surfaces, nine patches
 * and what appears in place of a missing or broken picture.
 */
using Quillmarsh.Emberveil.Common;
using SkiaSharp;

namespace Quillmarsh.Stage.Tests;

/// <summary>When a picture is painted anew and when an old raster serves.</summary>
public sealed class SpriteTests : StageTest
{
    /// <summary>
    /// Raised by Count, possibly on a worker thread. A test that only cares about later paintings
    /// sets it back to zero first.
    /// </summary>
    private int _painted;

    public SpriteTests()
    {
        // With this set, a picture is painted within the Draw that needs it, so the counts can be
        // read directly afterwards.
        Assets.Synchronous = true;
        Assets.AddPicture("shapes/Icon", new(64, 64), Count);
        Assets.AddPicture("shapes/Art", new(400, 300), Count, PictureKind.Picture);
        Assets.AddPicture("shapes/Glow", new(300, 300), Count, PictureKind.Soft);
    }

    [Fact]
    public void EqualSizesShareOneRaster()
    {
        foreach (float size in (float[])[32, 32, 48, 32])
            Show("shapes/Icon", size);

        Stage.Draw();
        Stage.Draw();

        // One raster for the three images of 32 and one for 48; further draws add none. Both sizes
        // still leave in a single command.
        Assert.Equal(2, _painted);
        Assert.Single(Stage.Draw().Commands.ToArray());
    }

    [Theory]
    [InlineData("shapes/Art")]
    [InlineData("shapes/Glow")]
    public void OneRasterServesAllSizes(string address)
    {
        foreach (float size in (float[])[20, 100, 700])
            Show(address, size);

        Stage.Draw();

        // For these two kinds the shown size doesn't choose the raster, unlike for the icon, where
        // 32 and 48 are painted separately.
        Assert.Equal(1, _painted);
    }

    [Fact]
    public void AGrowingPictureIsNotPaintedForEachFrame()
    {
        var image = Show("shapes/Icon", 64);

        // About fifty draws with a new size each. An exact raster for each of them would mean
        // about fifty paintings, so a stretched one has to serve in between.
        for (float scale = 0.2f; scale < 1.2f; scale += 0.02f)
        {
            image.Node.LocalScale = new(scale);
            Stage.Draw();
        }

        Assert.InRange(_painted, 1, 5);
        Assert.True(Stage.HasChanged, "It has come to rest and needs its exact picture.");
        // The exact picture is painted only after the size has stopped changing; once this Draw
        // has made it, nothing is left to do.
        Stage.Draw();
        Assert.False(Stage.HasChanged);
    }

    [Fact]
    public void ALargePictureFollowsFromAWorker()
    {
        Assets.Synchronous = false;
        Show("shapes/Art", 400);
        // The picture is still on its way, so the image yields no command instead of holding up
        // the frame.
        Assert.Empty(Stage.Draw().Commands.ToArray());

        Sprite? loaded = null;
        var load = Assets.LoadSprite("shapes/Art", s => loaded = s);
        // The callback isn't run inside LoadSprite; it comes with the frames that WaitFor runs.
        Assert.Null(loaded);
        WaitFor(load);
        Assert.Same(Assets.Sprite("shapes/Art"), loaded);
        // The arrival itself has to ask for a new drawing, since nothing else in the tree has
        // changed.
        Assert.True(Stage.HasChanged);
        Assert.Single(Stage.Draw().Commands.ToArray());
    }

    [Fact]
    public void AnErrorOfOneViewKeepsNobodyWaitingForThePicture()
    {
        var errors = new List<Exception>();
        Stage.Failed += errors.Add;
        Assets.Synchronous = false;
        int shown = 0;
        var broken = Assets.LoadSprite("shapes/Art", static _ => throw new InvalidOperationException());
        var sound = Assets.LoadSprite("shapes/Art", _ => shown++);
        WaitFor(sound);

        // Only the second load was waited for, yet the first must be done as well: its throwing
        // callback goes to Stage.Failed once and holds up neither handle.
        Assert.True(broken.IsDone);
        Assert.Equal(1, shown);
        Assert.Single(errors);
    }

    /// <summary>Nobody looks at it yet, so nothing has to stand in for it.</summary>
    [Fact]
    public void ALargePictureThatIsAskedForAheadTakesNoTimeOfTheFrame()
    {
        Assets.Synchronous = false;
        int here = Environment.CurrentManagedThreadId, paintedHere = 0;
        // Counts only paintings on the thread of the test, which also runs the frames. Zero at the
        // end therefore means that a worker did the work.
        Assets.AddPicture("shapes/Ahead", new(1000), _ => paintedHere += Environment.CurrentManagedThreadId == here ? 1 : 0);
        var load = Assets.Sprite("shapes/Ahead")!.Load();
        WaitFor(load);
        Assert.Equal(0, paintedHere);
    }

    /// <summary>Few pixels, but no shared page is so long.</summary>
    [Theory]
    [InlineData(3000, 8)]
    [InlineData(8, 2045)]
    [InlineData(4096, 1)]
    public void AVeryLongPictureIsDrawn(int width, int height)
    {
        Assets.Synchronous = false;
        Assets.AddPicture("shapes/Long", new(width, height), Count);
        // Even without synchronous painting, At has to return a surface on the first call for such
        // a shape.
        Assert.NotNull(Assets.Sprite("shapes/Long")!.At(width, height, atRest: true, canvasScale: 1).Surface);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyWhatNewPicturesLeaveOutIsDropped(bool isDrawn)
    {
        for (int i = 0; i < 5; i++)
        {
            Assets.AddPicture("shapes/Huge" + i, new(4000, 4000), Count, PictureKind.Picture);
            Show("shapes/Huge" + i, 400);
        }

        var first = Stage.Draw().Commands[0].Surface!;
        // Hides the image whose surface was taken above; the other four stay visible.
        Root.Children[0].SetActive(false);

        for (int i = 0; i < 400; i++)
        {
            Frame(0.1f);

            // Only Draw shows what is still in use. Without it, 400 frames pass and the hidden
            // picture has to stay, because nothing new has taken its place.
            if (isDrawn)
                Stage.Draw();
        }

        Assert.Equal(isDrawn, first.IsDropped);
        Stage.Draw();
        // Still five paintings after the last Draw: the four visible pictures were neither dropped
        // nor painted a second time.
        Assert.Equal(5, _painted);
    }

    /// <summary>What the present screen shows stays, and so does what must not come late on the next one.</summary>
    [Theory]
    [InlineData(1920, false, false, true)]
    [InlineData(1920, true, false, false)]
    [InlineData(1920, false, true, false)]
    [InlineData(600, false, false, false)]
    public void LargePicturesGoWithTheirScreen(int width, bool isStillShown, bool isKept, bool isDropped)
    {
        Assets.AddPicture("shapes/Sky", new(width, 1080), Count, PictureKind.Backdrop);
        Assets.Sprite("shapes/Sky")!.IsKept = isKept;
        var sky = Show("shapes/Sky", 800);
        var surface = Stage.Draw().Commands[0].Surface!;
        // The hidden or visible state has to last through the 100 drawn frames before DropGone
        // decides.
        sky.Enabled = isStillShown;

        for (int i = 0; i < 100; i++)
        {
            Frame(0.1f);
            Stage.Draw();
        }

        Stage.Part<AssetStore>().Pages.DropGone();
        // Only the wide picture that is neither shown nor kept goes here; the one 600 wide is left
        // to DropUnseen.
        Assert.Equal(isDropped, surface.IsDropped);

        // Where hardly anything is seen, small ones go as well.
        Assets.DropUnseen();
        Assert.Equal(!isStillShown && !isKept, surface.IsDropped);
    }

    /// <summary>In a long evening every screen leaves small pictures behind, and what is still seen lies among them.</summary>
    [Fact]
    public void PagesFullOfOldPicturesAreGivenBackAndWhatIsSeenIsPaintedAgain()
    {
        const int side = 170, tooMany = 200;
        Assets.AddPicture("shapes/Sun", new(side), Count);
        Show("shapes/Sun", side);
        var before = Stage.Draw().Commands[0].Surface!;

        for (int i = 0; i < tooMany; i++)
        {
            Assets.AddPicture($"shapes/Old{i}", new(side), Count);
            // Loaded but never shown, so these 200 pictures fill the pages around the sun without
            // being in use.
            Assets.Sprite($"shapes/Old{i}")!.Load();
        }

        Stage.Part<AssetStore>().Pages.DropGone();
        // The surface goes although the sun on it is still shown, because it is shared with the
        // old pictures. The next Draw has to find it a new place.
        Assert.True(before.IsDropped);

        _painted = 0;
        Assert.False(Stage.Draw().Commands[0].Surface!.IsDropped);
        Assert.Equal(1, _painted);
    }

    /// <summary>A backdrop has the pixels of the screen; one for each width that a window has on the way to its new size would be too much.</summary>
    [Fact]
    public void ABackdropIsStretchedALittleBeforeItIsPaintedAgain()
    {
        Assets.AddPicture("shapes/Sky", new(1920, 1080), Count, PictureKind.Backdrop);
        var sky = Assets.Sprite("shapes/Sky")!;
        // At 0.52 about 998 pixels are wanted and the raster of 960 is stretched; at 0.95 the one
        // of 1920 serves for 1824. Select calls At only while Assert.Equal walks the list, so the
        // paintings are counted afterwards.
        Assert.Equal([960, 960, 1920, 1920], new[] { 0.5f, 0.52f, 1, 0.95f }.Select(scale => sky.At(1920 * scale, 1080 * scale, atRest: true, scale).Width));
        Assert.Equal(2, _painted);
    }

    [Fact]
    public void ANinePatchKeepsItsRim()
    {
        Assets.AddPicture("shapes/Frame", new(30, 30), canvas =>
        {
            canvas.Clear(SKColors.Red);
            using var inside = new SKPaint { Color = SKColors.Lime };
            canvas.DrawRect(10, 10, 10, 10, inside);
        }, border: 10);
        Show("shapes/Frame", 200);

        using var picture = SkiaPainter.Paint(Stage.Draw(), Color.Black);
        // The image of 200 is centred on a screen of 1920 × 1080, so its upper left corner is at
        // (860, 440).
        var (left, top) = (960 - 100, 540 - 100);
        // The rim stays 10 pixels wide at both ends. Plain stretching from 30 to 200 would widen
        // it to about 67.
        Assert.Equal([SKColors.Black, SKColors.Red, SKColors.Red, SKColors.Lime, SKColors.Lime, SKColors.Red],
            new[] { -1, 0, 9, 10, 189, 190 }.Select(x => picture.GetPixel(left + x, top + 100)));
    }

    /// <summary>Lower than its rims together, it is put together from two halves.</summary>
    [Fact]
    public void ALowTranslucentNinePatchHasNoLine()
    {
        Assets.AddPicture("shapes/Plain", new(60, 60), static canvas => canvas.Clear(SKColors.White), border: 28);
        Show("shapes/Plain", 40).Color = Color.White.WithAlpha(0.5f);

        using var picture = SkiaPainter.Paint(Stage.Draw(), Color.Black);
        // Two rims of 28 need 56 but only 40 are there. If the halves overlapped, half-transparent
        // white would be brighter there, and a gap would be darker. The rows 521 to 558 leave out
        // the outermost ones.
        Assert.Single(Enumerable.Range(521, 38).Select(y => picture.GetPixel(960, y)).Distinct());
    }

    [Fact]
    public void AMissingPictureShowsItsNameAndIsReportedOnce()
    {
        var lines = new List<string>();
        LoggerDelegate handler = lines.Add;
        Log.WarningDelegate += handler;

        try
        {
            Assert.False(Assets.Exists("shapes/Nothing"));
            Assert.Equal("Nothing", Assets.Sprite("shapes/Nothing")!.Name);
            Assert.Same(Assets.Sprite("shapes/Nothing"), Assets.Sprite("shapes/Nothing"));
            // An atlas answers null for an unknown name, whereas Assets.Sprite returns a sprite
            // that bears the name.
            Assert.Null(Assets.Atlas("shapes")!["Nothing"]);
        }
        finally
        {
            // Removed even when an assertion fails, so that the log doesn't go on writing into the
            // list of this test.
            Log.WarningDelegate -= handler;
        }

        Assert.Contains("shapes/Nothing", lines[0]);
        Assert.Equal(2, lines.Count);
    }

    [Fact]
    public void AnAtlasFindsPicturesOfItsFolders()
    {
        // The star stands for any beginning of the name, so CoreMinor and OtherMinor both match.
        // The folders are tried in turn: the first has no Icon, the second does.
        Assets.AddAtlas("*Minor", "nowhere", "shapes");

        Assert.Same(Assets.Sprite("shapes/Icon"), Assets.Sprite("CoreMinor[Icon]"));
        Assert.Same(Assets.Sprite("shapes/Icon"), Assets.Atlas("OtherMinor")!["Icon"]);
        Assert.Null(Assets.Atlas("CoreMajor"));
    }

    [Fact]
    public void ABrokenFileIsReportedAndShowsItsName()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        var lines = new List<string>();
        LoggerDelegate handler = lines.Add;
        Log.ErrorDelegate += handler;

        try
        {
            // Three ways to be broken: cut off within the root tag, cut off after a readable size,
            // and no content at all.
            File.WriteAllText(Path.Combine(folder, "Torn.svg"), "<svg width=\"10\" hei");
            File.WriteAllText(Path.Combine(folder, "Half.svg"), "<svg width=\"10\" height=\"10\"><rect width=");
            File.WriteAllText(Path.Combine(folder, "Empty.png"), "");
            Assets.AddFolder(folder);

            foreach (string name in (string[])["Torn", "Half", "Empty"])
            {
                Assert.Equal(name, Show(name, 40).Sprite!.Name);
                Stage.Draw();
                Frame();
                // Checked after a Draw and a Frame, because some damage may only show when the
                // picture is painted. The total of three below means one report for each file.
                Assert.Contains(name, lines[^1]);
            }

            Assert.Equal(3, lines.Count);
        }
        finally
        {
            Log.ErrorDelegate -= handler;
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Whoever waits for it goes on: a loading screen must not stand for ever because of one picture.</summary>
    [Theory]
    [InlineData(PictureKind.Picture)]
    [InlineData(PictureKind.Exact)]
    public void APictureThatCantBePaintedIsReportedAndShowsItsName(PictureKind kind)
    {
        var errors = new List<Exception>();
        Stage.Failed += errors.Add;
        Assets.Synchronous = false;
        Assets.AddPicture("shapes/Wrong", new(400, 300), _ => throw new InvalidOperationException("no paint"), kind);
        var load = Assets.LoadSprite("shapes/Wrong", _ => { });
        WaitFor(load);
        // The load ends in spite of the error, which is reported once. The image shown afterwards
        // still yields a command, so something is drawn in its place.
        Assert.Equal("no paint", Assert.Single(errors).Message);
        Show("shapes/Wrong", 400);
        Assert.Single(Stage.Draw().Commands.ToArray());
    }

    /// <summary>A busy machine may let the worker wait for long. The limit only ends a test that hangs.</summary>
    private void WaitFor(Handle load) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            // Loads are completed by frames, so waiting without them would not end. A step of 0
            // lets no stage time pass meanwhile.
            Frame(0);
            return load.IsDone;
        },
        TimeSpan.FromMinutes(3)));

    private Image Show(string address, float size)
    {
        // No position is set, so the images lie centred on the screen; the tests that read pixels
        // count on that.
        var node = Node.Ui("Image", Root);
        node.Rect!.SizeDelta = new(size, size);
        return node.Add<Image>(i => i.Sprite = Assets.Sprite(address));
    }

    private void Count(SKCanvas canvas)
    {
        // Painters may run on several workers at once, where a plain increment could lose a count.
        Interlocked.Increment(ref _painted);
        canvas.Clear(SKColors.White);
    }
}
