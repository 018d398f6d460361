namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Boards of the bright shore in the look of the old map.</summary>
public sealed class IslandAlternateScene : IslandScene
{
    public override string Name => "island-alternate";
    protected override IReadOnlyList<string> Boards => ["C", "D"];
    protected override bool IsAlternate => true;
}
