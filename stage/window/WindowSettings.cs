namespace Quillmarsh.Stage;

/// <summary>How the window opens.</summary>
public sealed record WindowSettings(string Title, int Width, int Height)
{
    public bool IsFullScreen { get; init; }

    /// <summary>The picture that the system shows for the program: its address among the assets that the start makes known.</summary>
    public string Icon { get; init; } = "";

    /// <summary>Behind all canvases.</summary>
    public Color Background { get; init; } = Color.Black;
}
