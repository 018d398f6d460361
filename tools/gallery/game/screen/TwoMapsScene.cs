namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The game screen with the solid island and, under a name of its own, with the flat map.</summary>
public abstract class TwoMapsScene(string name) : GameScene
{
    public override string Name => Style == BoardStyle.Classic2D ? "map-" + name : name;

    protected BoardStyle Style { get; private set; } = BoardStyle.Textured3D;

    public TwoMapsScene OnMap()
    {
        var copy = (TwoMapsScene)MemberwiseClone();
        copy.Style = BoardStyle.Classic2D;
        return copy;
    }
}
