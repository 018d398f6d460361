namespace Quillmarsh.Stage;

/// <summary>Values for the order of world renderers. The world is drawn strictly from the lowest to the highest.</summary>
public static class WorldOrder
{
    /// <summary>Under everything; ignores depth.</summary>
    public const int Halo = -5;

    public const int Ground = 0;

    /// <summary>Lines on the ground; they ignore depth, so that no wall of a neighbour hides them.</summary>
    public const int Lines = 10;

    public const int Shadows = 20;
    public const int Scenery = 30;

    /// <summary>Lines that must be seen through everything but pieces; they ignore depth.</summary>
    public const int Outlines = 35;

    public const int Pieces = 40;
    public const int Sprites = 50;
    public const int Glows = 60;

    internal static bool IgnoresDepth(int order) => order is Halo or Lines or Outlines;
}
