using System.Numerics;
using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>What <see cref="Screen"/> asks: the window, or a stand-in where there is none.</summary>
internal interface IDisplay
{
    IReadOnlyList<Vector2> Sizes { get; }
    bool IsFullScreen { get; }
    string Quality { get; set; }
    string ClipboardText { get; set; }
    Gpu? Gpu { get; }
    void SetSize(int width, int height, bool fullScreen);
    void Capture(Action<SKBitmap> then);
    void Dissolve(float seconds);
    void OpenLink(string address);
    void TidyUp();

    /// <summary>The player's pointer, in pixels of the screen. It goes the way of the real mouse.</summary>
    void MovePointer(Vector2 screen);
    void PressPointer(bool isDown);
    void Quit();
}
