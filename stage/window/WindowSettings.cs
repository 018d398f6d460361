namespace Quillmarsh.Stage;

/// <summary>How the window opens.</summary>
public sealed record WindowSettings(string Title)
{
    /// <summary>Where the window stood when the program was last used; none for most of the screen.</summary>
    public WindowPlace? LastPlace { get; init; }

    /// <summary>Told when the window closes, for the next start.</summary>
    public Action<WindowPlace>? Closing { get; init; }

    /// <summary>The picture that the system shows for the program: its address among the assets that the start makes known.</summary>
    public string Icon { get; init; } = "";

    /// <summary>Behind all canvases.</summary>
    public Color Background { get; init; } = Color.Black;
}
