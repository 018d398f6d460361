namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The flat map of two boards.</summary>
public sealed class IslandMapScene : IslandScene
{
    public override string Name => "island-map";
    protected override IReadOnlyList<string> Boards => ["A", "B"];
    protected override BoardStyle Style => BoardStyle.Classic2D;
}
