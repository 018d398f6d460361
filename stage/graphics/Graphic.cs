using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Something that draws itself into the rectangle of its node.</summary>
public abstract class Graphic : Component
{
    /// <summary>Tint, alpha included.</summary>
    public Color Color { get; set => Set(ref field, value); } = Color.White;

    /// <summary>False: the pointer passes through.</summary>
    public bool CatchesPointer { get; set; } = true;

    /// <summary>The renderer's mark: pictures are made at their exact size only while this stays the same.</summary>
    internal float LastScale { get; set; }

    /// <param name="list">Takes the quads.</param>
    /// <param name="toScreen">From the node's canvas units to screen pixels, y up in both.</param>
    /// <param name="scale">Screen pixels per unit of the node.</param>
    /// <param name="alpha">Of all groups above.</param>
    protected internal abstract void Emit(DrawList list, in Matrix3x2 toScreen, float scale, float alpha);

    /// <summary>Asked for points inside the rectangle only, in the node's units around its pivot.</summary>
    public virtual bool Hits(Vector2 local) => true;
}
