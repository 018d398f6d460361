/*
 * Asks for boards A and B in the Classic3D style, under the name that the gallery looks for.
 */
namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Plain colours instead of patterns.</summary>
public sealed class IslandClassicScene : IslandScene
{
    public override string Name => "island-classic";
    protected override IReadOnlyList<string> Boards => ["A", "B"];
    protected override BoardStyle Style => BoardStyle.Classic3D;
}
