namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Shows some boards in one of the looks that the player can choose.</summary>
/// <param name="name">Of the scene.</param>
/// <param name="boards">Identifiers with blanks between them.</param>
/// <param name="style">How the island is drawn.</param>
/// <param name="isAlternate">In the look of the other kind of island.</param>
public abstract class IslandLookScene(string name, string boards, BoardStyle style = BoardStyle.Textured3D, bool isAlternate = false) : IslandScene
{
    public override string Name => name;
    protected override IReadOnlyList<string> Boards { get; } = boards.Split(' ');
    protected override BoardStyle Style => style;
    protected override bool IsAlternate => isAlternate;
}
