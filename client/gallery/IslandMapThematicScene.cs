/*
 * Asks for four boards, from NorthWest to East, in the Classic2D style, under a gallery name of
 * its own.
 */
namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The old map, flat.</summary>
public sealed class IslandMapThematicScene : IslandScene
{
    public override string Name => "island-map-thematic";
    protected override IReadOnlyList<string> Boards => ["NorthWest", "NorthEast", "West", "East"];
    protected override BoardStyle Style => BoardStyle.Classic2D;
}
