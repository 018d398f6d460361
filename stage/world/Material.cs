namespace Quillmarsh.Stage;

/// <summary>What the surface of a mesh looks like. Renderers share it; a change is seen on all of them.</summary>
public sealed class Material
{
    private Color _color = new(0, 0, 0);
    private float _colorStrength = 1;
    private Color _tint = Color.White;
    private Color _emission = new(0, 0, 0);
    private Surface? _texture;
    private bool _lit = true;
    private Blend _blend;

    /// <summary>Light that is added to the surface, for highlights; its alpha is the opacity.</summary>
    public Color Color { get => _color; set => Set(ref _color, value); }

    /// <summary>How much of <see cref="Color"/> arrives: 1 for pieces, 0.35 for lands.</summary>
    public float ColorStrength { get => _colorStrength; set => Set(ref _colorStrength, value); }

    /// <summary>Multiplies texture and corner colours.</summary>
    public Color Tint { get => _tint; set => Set(ref _tint, value); }

    /// <summary>Light of its own, whatever the highlight.</summary>
    public Color Emission { get => _emission; set => Set(ref _emission, value); }

    public Surface? Texture
    {
        get => _texture;
        set
        {
            value?.JoinWorld();
            Set(ref _texture, value);
        }
    }

    /// <summary>False: the same from all sides, as for lines and glows.</summary>
    public bool Lit { get => _lit; set => Set(ref _lit, value); }

    public Blend Blend { get => _blend; set => Set(ref _blend, value); }

    internal float Opacity => Math.Clamp(_color.A * _tint.A, 0, 1);

    /// <summary>The only node that shows it, if there is one: its tweens end with it.</summary>
    internal Node? Owner { get; private set; }

    public Material Copy() => CopyFor(null);

    internal Material CopyFor(Node? owner)
    {
        var copy = (Material)MemberwiseClone();
        copy.Owner = owner;
        return copy;
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;

        // Materials are made before any stage runs, and by workers; they don't know who shows them.
        Stage.Running?.MarkChanged(inWorld: true);
    }
}
