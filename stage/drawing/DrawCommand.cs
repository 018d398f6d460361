namespace Quillmarsh.Stage;

/// <summary>One entry of the draw list: neighbouring quads with the same texture and clip, or a step between them.</summary>
public struct DrawCommand
{
    public DrawKind Kind;
    public Surface? Surface;
    /// The vertices that belong to it, four a quad: lower left, lower right, upper right, upper left.
    public int First, Count;
    public PixelBox Clip;
    /// Of layers, blur and world views.
    public float Alpha;
    public object? Source;
}
