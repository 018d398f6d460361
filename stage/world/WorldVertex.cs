using System.Numerics;
using System.Runtime.InteropServices;

namespace Quillmarsh.Stage;

/// <summary>One corner of a mesh, laid out as the GPU expects it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct WorldVertex
{
    public Vector3 Place;
    public Vector3 Normal;

    /// <summary>Premultiplied, red in the lowest byte.</summary>
    public uint Color;

    /// <summary>Shares of the texture, (0, 0) = upper left.</summary>
    public Vector2 Texture;

    public readonly WorldVertex At(in Matrix4x4 place, in Matrix4x4 turn) => this with
    {
        Place = Vector3.Transform(Place, place),
        Normal = Turn(Normal, turn)
    };

    /// <summary>Normals follow the inverse, turned over: on a stretched body they still stand upright on its faces.</summary>
    public static Matrix4x4 NormalsOf(in Matrix4x4 place) =>
        Matrix4x4.Invert(place, out var inverse) ? Matrix4x4.Transpose(inverse) : Matrix4x4.Identity;

    private static Vector3 Turn(Vector3 normal, in Matrix4x4 turn)
    {
        var turned = Vector3.TransformNormal(normal, turn);
        float length = turned.Length();
        return length > 0 ? turned / length : normal;
    }
}
