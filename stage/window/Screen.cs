using System.Numerics;
using SkiaSharp;

namespace Quillmarsh.Stage;

/// <summary>The window and what belongs to it; a stand-in without one.</summary>
public static class Screen
{
    public const string LowQuality = "Low";
    public const string HighQuality = "High";

    private static readonly string[] SafeLinks = [Uri.UriSchemeHttps, Uri.UriSchemeHttp, Uri.UriSchemeMailto];

    /// <summary>Pixels.</summary>
    public static Vector2 Size => Stage.Current.ScreenSize;

    /// <summary>To choose from, the smallest first.</summary>
    public static IReadOnlyList<Vector2> Sizes => Display.Sizes;

    public static bool IsFullScreen => Display.IsFullScreen;

    /// <summary><see cref="LowQuality"/> or <see cref="HighQuality"/>; the high one smooths the edges of the world.</summary>
    public static string Quality { get => Display.Quality; set => Display.Quality = value; }

    public static string ClipboardText { get => Display.ClipboardText; set => Display.ClipboardText = value; }

    /// <summary>None without a window.</summary>
    public static Gpu? Gpu => Display.Gpu;

    private static IDisplay Display => Stage.Current.Part<Place>().Display;

    /// <summary>Takes effect with the next frame. A full screen always has the size of the display; the window comes back as it was.</summary>
    public static void SetSize(int width, int height, bool fullScreen) => Display.SetSize(width, height, fullScreen);

    /// <summary>The next finished frame. The picture lives as long as the call of 'then'.</summary>
    public static Handle Capture(Action<SKBitmap> then)
    {
        var capture = new CaptureHandle();
        Display.Capture(picture =>
        {
            then(picture);
            capture.End();
        });
        return capture;
    }

    /// <summary>
    /// Call it before the whole screen changes, or a large part of it: what the player sees now stays until the new is painted, and fades over it. Nothing without a window.
    /// </summary>
    public static void Dissolve(float seconds) => Display.Dissolve(seconds);

    /// <summary>https, http and mailto only.</summary>
    public static void OpenLink(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var link) && SafeLinks.Contains(link.Scheme))
            Display.OpenLink(link.AbsoluteUri);
        else
            Log.Warning("This is no link to a page or a mail address: " + address);
    }

    /// <summary>After something large was built, such as an island: gives back what that has left in memory, once it is on the screen. Nothing without a window.</summary>
    public static void TidyUp() => Display.TidyUp();

    public static void Quit() => Display.Quit();

    internal static void MovePointer(Vector2 screen) => Display.MovePointer(screen);

    internal static void PressPointer(bool isDown) => Display.PressPointer(isDown);

    internal static void Attach(Stage stage, IDisplay display) => stage.Part<Place>().Display = display;

    private sealed class CaptureHandle : Handle
    {
        public void End() => Finish();
    }

    private sealed class Place
    {
        public IDisplay Display { get; set; } = new NoDisplay();
    }
}
