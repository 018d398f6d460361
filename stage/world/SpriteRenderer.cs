namespace Quillmarsh.Stage;

/// <summary>A flat picture in the world, with the node in its middle; 100 canvas units of it are one unit of the world.</summary>
public class SpriteRenderer : Component
{
    internal const float UnitsPerWorldUnit = 100;

    public Sprite? Sprite { get; set => Set(ref field, value); }

    /// <summary>Tint, alpha included.</summary>
    public Color Color { get; set => Set(ref field, value); } = Color.White;

    /// <summary>One of <see cref="WorldOrder"/>.</summary>
    public int Order { get; set => Set(ref field, value); } = WorldOrder.Sprites;

    internal override void OnTurnedOn() => WorldParts.Current.Sprites++;

    internal override void OnTurnedOff() => WorldParts.Current.Sprites--;
}
