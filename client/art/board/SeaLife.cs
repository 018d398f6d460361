namespace Quillmarsh.Emberveil.View;

/// <summary>Shapes that swim under the surface of a board's ocean.</summary>
internal enum SeaLife
{
    Whale,
    Turtles,
    Rays,
    Shoal,
    Serpent
}
