namespace Quillmarsh.Stage.Tests;

/// <summary>Buttons, toggles and sliders under mouse and keys.</summary>
public sealed class ButtonTests : StageTest
{
    private sealed class View : Component;

    private static Sprite Picture(string name)
    {
        Assets.AddPicture(name, new(10, 10), _ => { });
        return Assets.Sprite(name)!;
    }

    [Fact]
    public void AClickCallsTheBindingsOfTheBuilderAndThenTheListeners()
    {
        var calls = new List<string>();
        var view = Box("view", Root, 500, 0).Add<View>();
        var gone = Box("gone", Root, 500, 0).Add<View>();
        var button = Box("button", Root, 0, 0).Add<Button>(b =>
        {
            b.Bindings.Add((gone, () => calls.Add("gone")));
            b.Bindings.Add((view, () => calls.Add("bound")));
        });
        button.Clicked += () => calls.Add("clicked");
        gone.Node.Destroy();
        Player.Click(button);
        button.ClearClicked();
        Player.Click(button);
        Assert.Equal(["bound", "clicked", "bound"], calls);
    }

    [Fact]
    public void ThePictureShowsTheStateAlsoThatOfTheGroupsAbove()
    {
        var (normal, over, pressed, off) = (Picture("normal"), Picture("over"), Picture("pressed"), Picture("off"));
        var panel = Box("panel", Root, 0, 0);
        var group = panel.Add<CanvasGroup>();
        int clicks = 0;
        var button = Box("button", panel, 0, 0).Add<Button>(b =>
        {
            b.Normal = normal;
            b.Over = over;
            b.Pressed = pressed;
            b.Off = off;
        });
        button.Clicked += () => clicks++;
        var image = button.Node.Get<Image>()!;
        Assert.Same(normal, image.Sprite);

        Player.MoveTo(button);
        Assert.Same(over, image.Sprite);
        Stage.Pointer.Press(0);
        Frame();
        Assert.Same(pressed, image.Sprite);
        Stage.Pointer.Release(0);
        Frame();
        Assert.Same(over, image.Sprite);

        group.Interactable = false;
        Assert.Same(off, image.Sprite);
        Player.Click(button);
        Assert.Equal(1, clicks);
        group.Interactable = true;
        Assert.Same(over, image.Sprite);
    }

    [Fact]
    public void InAGroupExactlyOneToggleIsOnAndTheOldOneReportsFirst()
    {
        var events = new List<string>();
        var group = Root.Add<ToggleGroup>();
        var toggles = new List<Toggle>();

        foreach (string name in new[] { "a", "b", "c" })
        {
            var toggle = Box(name, Root, toggles.Count * 150, 0).Add<Toggle>(t => t.Group = group);
            toggle.Changed += on => events.Add(name + " " + on);
            toggles.Add(toggle);
        }

        toggles[0].SetSilently(true);
        Player.Click(toggles[1]);
        Player.Click(toggles[1]);
        toggles[1].IsOn = false;
        Assert.Equal(["a False", "b True"], events);
        Assert.Equal([false, true, false], toggles.Select(toggle => toggle.IsOn));

        toggles[2].SetSilently(true);
        Assert.Equal([false, false, true], toggles.Select(toggle => toggle.IsOn));
        Assert.Equal(2, events.Count);
    }

    [Fact]
    public void ASliderFollowsTheMouseAndTheArrowKeys()
    {
        var values = new List<float>();
        int released = 0;
        var track = Box("track", Root, 0, 0, 400, 20);
        var knob = Box("knob", track, 0, 0, 30, 30);
        var slider = track.Add<Slider>(s => (s.Maximum, s.Knob) = (10, knob.Rect));
        slider.Changed += values.Add;
        slider.Released += () => released++;

        Stage.Pointer.Move(Stage.ScreenSize / 2 + new System.Numerics.Vector2(-100, 0));
        Stage.Pointer.Press(0);
        Frame();
        Stage.Pointer.Move(Stage.ScreenSize / 2 + new System.Numerics.Vector2(900, 300));
        Frame();
        Assert.Equal(0, released);
        Stage.Pointer.Release(0);
        Frame();
        Assert.Equal([2.5f, 10], values);
        Assert.Equal(1, released);
        Assert.Equal(200, knob.LocalPosition.X);

        Player.Press(Key.Left);
        Assert.Equal(9.5f, slider.Value);
        Player.Press(Key.Home);
        Assert.Equal(0, slider.Value);
        Player.Press(Key.End);
        Assert.Equal(10, slider.Value);
        slider.SetSilently(3);
        Assert.Equal([2.5f, 10, 9.5f, 0, 10], values);

        Player.Click(new System.Numerics.Vector2(10, 10));
        Player.Press(Key.Left);
        Assert.Equal(3, slider.Value);
    }
}
