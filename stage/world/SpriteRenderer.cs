namespace Quillmarsh.Stage;

/// <summary>A flat picture in the world, with the node in its middle; 100 canvas units of it are one unit of the world.</summary>
public class SpriteRenderer : Component
{
    internal const float UnitsPerWorldUnit = 100;

    private Sprite? _sprite;
    private Color _color = Color.White;
    private int _order = WorldOrder.Sprites;

    public Sprite? Sprite { get => _sprite; set => Set(ref _sprite, value); }

    /// <summary>Tint, alpha included.</summary>
    public Color Color { get => _color; set => Set(ref _color, value); }

    /// <summary>One of <see cref="WorldOrder"/>.</summary>
    public int Order { get => _order; set => Set(ref _order, value); }

    internal override void OnTurnedOn() => WorldParts.Current.Sprites++;

    internal override void OnTurnedOff() => WorldParts.Current.Sprites--;

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        MarkChanged();
    }
}
