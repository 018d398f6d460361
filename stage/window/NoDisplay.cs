using System.Numerics;
using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>Stands in for the window in tests and tools: it has a size and remembers, but shows nothing.</summary>
internal class NoDisplay : IDisplay
{
    public IReadOnlyList<Vector2> Sizes { get; } = [new(1280, 720), new(1920, 1080), new(2560, 1440), new(3840, 2160)];
    public bool IsFullScreen { get; private set; }
    public string Quality { get; set; } = Screen.HighQuality;
    public string ClipboardText { get; set; } = "";
    public Gpu? Gpu => null;

    public void SetSize(int width, int height, bool fullScreen)
    {
        IsFullScreen = fullScreen;
        Stage.Current.Resize(width, height);
    }

    /// <summary>At once, painted on the processor: the interface without the world.</summary>
    public void Capture(Action<SKBitmap> then)
    {
        using var picture = SkiaPainter.Paint(Stage.Current.Draw(), Color.Black);
        then(picture);
    }

    public virtual void Dissolve(float seconds)
    {
    }

    public void OpenLink(string address) => Log.Debug("Link: " + address);

    public void TidyUp()
    {
    }

    public void MovePointer(Vector2 screen) => Stage.Current.Pointer.Move(screen);

    public void PressPointer(bool isDown)
    {
        if (isDown)
            Stage.Current.Pointer.Press(0);
        else
            Stage.Current.Pointer.Release(0);
    }

    public void Quit() => Log.Debug("Quit");
}
