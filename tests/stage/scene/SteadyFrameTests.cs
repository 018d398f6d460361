namespace Quillmarsh.Stage.Tests;

/// <summary>A screen on which nothing happens costs nothing.</summary>
public sealed class SteadyFrameTests : StageTest
{
    private sealed class Ticker : Component, IStep
    {
        void IStep.Step() => Node.LocalPosition = new(MathF.Sin(Clock.Now), 0, 0);
    }

    /// <summary>A screen as the game has it: rows of cards with texts, one thing that moves, one that pulses, a routine that waits.</summary>
    private void FillScreen()
    {
        Assets.Synchronous = true;

        for (int row = 0; row < 4; row++)
        {
            var hand = Box("hand", Root, 0, row * 200 - 300, 1400, 180);
            hand.Add<RowLayout>(r => (r.Spacing, r.ChildAlignment) = (10, new(0.5f)));

            for (int i = 0; i < 12; i++)
            {
                var card = Box("card", hand, 0, 0, 100, 150);
                card.Add<CanvasGroup>(group => group.Flatten = true);
                card.Add<Button>();
                var title = Node.Ui("title", card);
                title.Rect!.Place(5, 5, 90, 40);
                title.Add<Label>(label => label.Text = "Card " + i);
            }
        }

        Box("moving", Root, 0, 0).Add<Ticker>();
        Box("pulse", Root, 0, 400).Get<Image>()!.ColorTo(Color.Black, 0.5f).Forever();
        var view = Box("scroll", Root, 700, 0, 200, 200);
        var content = Box("content", view, 0, 0, 200, 900);
        view.Add<ScrollView>(scroll => scroll.Content = content.Rect!);
        view.Add<Mask>();
        AddOthers();
        Root.Get<HitTester>()!.Start(Waiting());
    }

    private void AddOthers()
    {
        Node.Ui("line", Root).Add<Line>(line => line.Points.AddRange([new(0, 0), new(50, 10), new(90, -40)]));
        Node.Ui("glow", Root).Add<Glow>();
        Box("bar", Root, -700, 0).Add<Slider>();
        Box("text", Root, -700, 200, 200, 40).Add<TextField>(field => field.Text = "written");
        Box("choice", Root, -700, 300, 200, 40).Add<DropDown>(choice => choice.Options.Add(("one", null)));
    }

    private static Routine Waiting()
    {
        while (true)
            yield return null;
    }

    [Fact]
    public void SteadyFramesAllocateNothing()
    {
        FillScreen();

        void Run(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                // The mouse moves over the cards all the time.
                Stage.Pointer.Move(new(300 + i * 5 % 1200, 400));
                Frame();
                Stage.Draw();
            }
        }

        Run(400);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Run(200);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void AnUnchangedScreenIsNotDrawnAgainAndEachVisibleChangeIs()
    {
        FillScreen();
        Root.Find("moving")!.Destroy();
        Root.Find("pulse")!.Destroy();

        bool IsQuiet()
        {
            Frame();
            Stage.Draw();
            Stage.Draw();
            Frame();
            Frame();
            return !Stage.HasChanged;
        }

        var card = Root.Find("card")!;
        var image = card.Get<Image>()!;
        Action[] changes =
        [
            () => image.Color = Color.Black,
            () => image.Enabled = false,
            () => card.LocalScale = new(1.1f),
            () => card.LocalEuler = new(0, 0, 5),
            () => card.Get<CanvasGroup>()!.Alpha = 0.5f,
            () => card.Find("title")!.Get<Label>()!.Text = "Other",
            () => card.ToLast(),
            () => card.SetActive(false),
            () => Root.Find("content")!.Destroy()
        ];

        foreach (var change in changes)
        {
            Assert.True(IsQuiet());
            change();
            Assert.True(Stage.HasChanged);

            // The same once more changes nothing.
            Stage.Draw();
            Stage.Draw();
        }

        Assert.True(IsQuiet());
        image.Color = Color.Black;
        card.LocalScale = new(1.1f);
        card.LocalPosition = card.LocalPosition;
        card.Position = card.Position;
        Assert.False(Stage.HasChanged);
    }

    /// <summary>It sleeps longer than a frame may be held up.</summary>
    [Fact]
    public void TimersAreOnTimeWhileTheScreenRests()
    {
        const float rest = 0.25f;
        bool isDue = false;
        Root.Get<Canvas>()!.Schedule("Timer", 4 * rest, () => isDue = true);

        for (int i = 0; i < 4; i++)
        {
            Assert.False(isDue);
            Stage.Step(rest, rest);
            Stage.EndFrame();
        }

        Assert.True(isDue);
    }

    /// <summary>Half the frames will do for them.</summary>
    [Fact]
    public void OnlyWhatGoesOnForEverIsKnownAsAPulse()
    {
        var box = Box("pulse", Root, 0, 0);
        Assets.Synchronous = true;
        Assets.AddPicture("shapes/Spark", new(8, 8), canvas => canvas.Clear());
        box.Get<Image>()!.Sprite = Assets.Sprite("shapes/Spark");

        foreach (var begin in (Action[])[() => box.Get<Image>()!.ColorTo(Color.Black, 0.5f).Forever(), () => box.Add<Drift>(d => d.Sprite = Assets.Sprite("shapes/Spark")), () => box.Add<Shine>(), () => box.Add<TextField>().Focus()])
        {
            begin();

            for (int frame = 0; frame < 60; frame++)
            {
                Frame();

                // Whatever has just begun comes to rest first.
                if (frame > 10)
                    Assert.True(!Stage.HasChanged || Stage.OnlyPulses);

                Stage.Draw();
                Stage.Draw();
            }
        }

        Frame();
        Assert.True(Stage.HasChanged && Stage.OnlyPulses);
        box.LocalPosition = new(1, 0, 0);
        Assert.False(Stage.OnlyPulses);
    }
}
