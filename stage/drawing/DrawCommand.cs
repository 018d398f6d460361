namespace Quillmarsh.Stage;

/// <summary>One entry of the draw list: neighbouring quads with the same texture and clip, or a step between them.</summary>
public struct DrawCommand
{
    public DrawKind Kind;
    public Surface? Surface;

    /// <summary>The vertices that belong to it, four a quad: lower left, lower right, upper right, upper left.</summary>
    public int First, Count;
    public PixelBox Clip;

    /// <summary>Of layers, blur and world views.</summary>
    public float Alpha;
    public object? Source;
}
