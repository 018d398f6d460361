using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>A finished body of triangles. It never changes, so any number of renderers and colliders may share it.</summary>
public sealed class Mesh
{
    private Mesh(MeshBuilder builder)
    {
        Vertices = [.. builder.Vertices];
        Indices = [.. builder.Indices];
        (Minimum, Maximum) = builder.Bounds();
    }

    /// <summary>May run on a worker.</summary>
    public static Mesh Build(Action<MeshBuilder> build)
    {
        var builder = new MeshBuilder();
        build(builder);
        return new(builder);
    }

    public Vector3 Minimum { get; }
    public Vector3 Maximum { get; }
    public Vector3 Center => (Minimum + Maximum) / 2;

    internal WorldVertex[] Vertices { get; }
    internal int[] Indices { get; }

    /// <summary>What a painter keeps for this mesh.</summary>
    internal object? Buffers { get; set; }

    /// <summary>Distance to the nearest triangle that the ray meets, from either side, in lengths of 'direction'.</summary>
    internal float? Hit(Vector3 origin, Vector3 direction)
    {
        if (!MeetsBounds(origin, direction))
            return null;

        float? nearest = null;

        for (int i = 0; i < Indices.Length; i += 3)
            if (HitTriangle(i, origin, direction) is { } distance && !(distance >= nearest))
                nearest = distance;

        return nearest;
    }

    private float? HitTriangle(int first, Vector3 origin, Vector3 direction)
    {
        const float parallel = 1e-9f;
        var corner = Vertices[Indices[first]].Place;
        var along = Vertices[Indices[first + 1]].Place - corner;
        var up = Vertices[Indices[first + 2]].Place - corner;
        var across = Vector3.Cross(direction, up);
        float area = Vector3.Dot(along, across);

        if (MathF.Abs(area) < parallel)
            return null;

        var toOrigin = origin - corner;
        float u = Vector3.Dot(toOrigin, across) / area;

        if (u is < 0 or > 1)
            return null;

        var lifted = Vector3.Cross(toOrigin, along);
        float v = Vector3.Dot(direction, lifted) / area;

        if (v < 0 || u + v > 1)
            return null;

        float distance = Vector3.Dot(up, lifted) / area;
        return distance > 0 ? distance : null;
    }

    private bool MeetsBounds(Vector3 origin, Vector3 direction)
    {
        // Flat meshes have a box without height; rounding must not let the ray slip past it.
        const float tolerance = 1e-3f;
        float enter = 0, leave = float.MaxValue;

        for (int axis = 0; axis < 3; axis++)
        {
            float low = Minimum[axis] - tolerance - origin[axis], high = Maximum[axis] + tolerance - origin[axis];

            if (direction[axis] == 0)
            {
                if (low > 0 || high < 0)
                    return false;

                continue;
            }

            float a = low / direction[axis], b = high / direction[axis];
            enter = Math.Max(enter, Math.Min(a, b));
            leave = Math.Min(leave, Math.Max(a, b));
        }

        return enter <= leave;
    }
}
