using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Softens what lies below, on the whole screen or inside a mask. Costly: only while a modal panel is open.</summary>
public class Blur : Graphic
{
    protected internal override void Emit(DrawList list, in Matrix3x2 toScreen, float scale, float alpha) => list.Blur(alpha * Color.A);
}
