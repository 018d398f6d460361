namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>All boards of the old map.</summary>
public sealed class IslandThematicScene : IslandScene
{
    public override string Name => "island-thematic";
    protected override IReadOnlyList<string> Boards => ["NorthWest", "NorthEast", "West", "East"];
}
