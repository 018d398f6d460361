namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The largest island.</summary>
public sealed class IslandFourScene : IslandScene
{
    public override string Name => "island-four";
    protected override IReadOnlyList<string> Boards => ["A", "B", "C", "D"];
}
