namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Two boards, the usual island of two spirits.</summary>
public sealed class IslandTwoScene : IslandScene
{
    public override string Name => "island-two";
    protected override IReadOnlyList<string> Boards => ["A", "B"];
}
