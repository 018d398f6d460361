namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Three boards around a point, each turned its own way.</summary>
public sealed class IslandThreeScene : IslandScene
{
    public override string Name => "island-three";
    protected override IReadOnlyList<string> Boards => ["A", "B", "D"];
}
