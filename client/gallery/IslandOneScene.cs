namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>One board fills the room that two take.</summary>
public sealed class IslandOneScene : IslandScene
{
    public override string Name => "island-one";
    protected override IReadOnlyList<string> Boards => ["C"];
}
