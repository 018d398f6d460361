using System.Runtime.InteropServices;

namespace Quillmarsh.Stage;

/// <summary>One corner of a quad, laid out as the graphics card expects it: place on the screen, premultiplied colour, place in the texture.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    /// Screen pixels, y up.
    public float X, Y, Z;
    /// Red in the lowest byte, alpha in the highest.
    public uint Color;
    /// Shares of the texture, (0, 0) = upper left.
    public float U, V;
}
