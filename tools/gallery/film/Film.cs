using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Gallery;

/// <summary>A transition to look at, picture by picture.</summary>
/// <param name="Name">For the command line.</param>
/// <param name="Scene">Its moment is the first picture.</param>
/// <param name="Seconds">How long it takes.</param>
public sealed record Film(string Name, GalleryScene Scene, float Seconds)
{
    /// <summary>The part of the screen where it happens, in canvas units from the upper left corner.</summary>
    public Box Part { get; init; } = new(0, 0, 1920, 1080);

    /// <summary>Pictures side by side.</summary>
    public int Columns { get; init; } = 4;
}
