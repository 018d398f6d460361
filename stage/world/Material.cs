namespace Quillmarsh.Stage;

/// <summary>What the surface of a mesh looks like. Renderers share it; a change is seen on all of them.</summary>
public sealed class Material
{
    /// <summary>More than any texture changes: a new one with a lower version still makes a higher sum.</summary>
    private const long TextureWeight = 1 << 30;

    private long _changes;

    /// <summary>Light that is added to the surface, for highlights; its alpha is the opacity.</summary>
    public Color Color { get; set => Set(ref field, value); } = new(0, 0, 0);

    /// <summary>How much of <see cref="Color"/> arrives: 1 for pieces, 0.35 for lands.</summary>
    public float ColorStrength { get; set => Set(ref field, value); } = 1;

    /// <summary>Multiplies texture and corner colours.</summary>
    public Color Tint { get; set => Set(ref field, value); } = Color.White;

    /// <summary>Light of its own, whatever the highlight.</summary>
    public Color Emission { get; set => Set(ref field, value); } = new(0, 0, 0);

    public Surface? Texture
    {
        get;
        set
        {
            value?.JoinWorld();
            Set(ref field, value);
        }
    }

    /// <summary>False: the same from all sides, as for lines and glows.</summary>
    public bool Lit { get; set => Set(ref field, value); } = true;

    public Blend Blend { get; set => Set(ref field, value); }

    /// <summary>Grows with every change of what it looks like.</summary>
    internal long Version => _changes * TextureWeight + (Texture?.Version ?? 0);

    internal float Opacity => Math.Clamp(Color.A * Tint.A, 0, 1);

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
        _changes++;

        // Materials are made before any stage runs, and by workers; they don't know who shows them.
        Stage.Running?.MarkChanged(inWorld: true);
    }
}
