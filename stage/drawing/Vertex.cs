using System.Runtime.InteropServices;

namespace Quillmarsh.Stage;

/// <summary>One corner of a quad, laid out as the GPU expects it: place on the screen, premultiplied colour, place in the texture.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    /// <summary>Screen pixels, y up.</summary>
    public float X, Y, Z;

    /// <summary>Red in the lowest byte, alpha in the highest.</summary>
    public uint Color;

    /// <summary>Shares of the texture, (0, 0) = upper left.</summary>
    public float U, V;
}
