namespace Quillmarsh.Stage.Tests;

/// <summary>The screen without a window, and links that may be opened.</summary>
public class ScreenTests : StageTest
{
    /// <summary>Texts of the game and of saved files must never start a program.</summary>
    [Theory]
    [InlineData("https://example.org/a?b=c", true)]
    [InlineData("mailto:help@example.org", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("C:\\Windows\\notepad.exe", false)]
    [InlineData("/usr/bin/xterm", false)]
    [InlineData("javascript:alert(1)", false)]
    public void OnlyPagesAndMailAreOpened(string address, bool isOpened)
    {
        var display = new Opener();
        Screen.Attach(Stage, display);
        Screen.OpenLink(address);
        Assert.Equal(isOpened ? address : null, display.Opened);
    }

    [Fact]
    public void TheStandInHasASizeAndPictures()
    {
        Screen.SetSize(1280, 960, fullScreen: false);
        Frame();
        int width = 0;
        var capture = Screen.Capture(picture => width = picture.Width);

        Assert.True(capture.IsDone);
        Assert.Equal(1280, width);
        AssertNear(new System.Numerics.Vector2(1920, 1440), Root.Rect!.Size);
    }

    private sealed class Opener : IDisplay
    {
        public string? Opened { get; private set; }
        public IReadOnlyList<System.Numerics.Vector2> Sizes => [];
        public bool IsFullScreen => false;
        public string Quality { get; set; } = "";
        public string ClipboardText { get; set; } = "";
        public Gpu? Gpu => null;

        public void OpenLink(string address) => Opened = address;

        public void SetSize(int width, int height, bool fullScreen)
        {
        }

        public void Capture(Action<SkiaSharp.SKBitmap> then)
        {
        }

        public void Dissolve(float seconds)
        {
        }

        public void TidyUp()
        {
        }

        public void MovePointer(System.Numerics.Vector2 screen)
        {
        }

        public void PressPointer(bool isDown)
        {
        }

        public void Quit()
        {
        }
    }
}
