namespace Quillmarsh.Stage;

/// <summary>How the window opens.</summary>
public sealed record WindowSettings(string Title, int Width, int Height)
{
    public bool IsFullScreen { get; init; }

    /// <summary>Behind all canvases.</summary>
    public Color Background { get; init; } = Color.Black;
}
