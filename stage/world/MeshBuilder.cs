using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Puts a mesh together from simple bodies. Faces run counter-clockwise seen from outside; colours sit in the corners.</summary>
public sealed class MeshBuilder
{
    internal List<WorldVertex> Vertices { get; } = [];
    internal List<int> Indices { get; } = [];

    /// <summary>Without a normal the face gets its own and looks flat.</summary>
    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Color color, Vector3? normal = null)
    {
        var upright = normal ?? FaceNormal(a, b, c);
        int first = Vertices.Count;
        Corner(a, upright, color);
        Corner(b, upright, color);
        Corner(c, upright, color);
        Indices.AddRange([first, first + 1, first + 2]);
    }

    /// <summary>A texture on the material fills it; 'a' is its lower left corner.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color color, Vector3? normal = null)
    {
        var upright = normal ?? FaceNormal(a, b, c);
        int first = Vertices.Count;
        Corner(a, upright, color, new(0, 1));
        Corner(b, upright, color, new(1, 1));
        Corner(c, upright, color, new(1, 0));
        Corner(d, upright, color, new(0, 0));
        QuadIndices(first);
    }

    /// <summary>A box; 'foot' is the middle of its lower face.</summary>
    public void Block(Vector3 foot, Vector3 size, Color color)
    {
        var low = foot - new Vector3(size.X / 2, size.Y / 2, 0);
        var high = low + size;
        Vector3 a = low, b = new(high.X, low.Y, low.Z), c = new(high.X, high.Y, low.Z), d = new(low.X, high.Y, low.Z);
        Vector3 up = new(0, 0, size.Z);
        Quad(a + up, b + up, c + up, d + up, color);
        Quad(a, b, b + up, a + up, color);
        Quad(b, c, c + up, b + up, color);
        Quad(c, d, d + up, c + up, color);
        Quad(d, a, a + up, d + up, color);
        Quad(d, c, b, a, color);
    }

    /// <summary>
    /// A body of rings around an upright axis, from the lowest to the highest. Colours flow from ring to ring;
    /// two rings at the same place make a hard change.
    /// </summary>
    public void Turned(Vector3 foot, ReadOnlySpan<(float Radius, float Height, Color Color)> profile, int sides)
    {
        for (int ring = 0; ring + 1 < profile.Length; ring++)
        {
            var (low, high) = (profile[ring], profile[ring + 1]);
            float width = low.Radius - high.Radius, height = high.Height - low.Height;

            if (width == 0 && height == 0)
                continue;

            for (int side = 0; side < sides; side++)
            {
                float from = side * MathF.Tau / sides, to = (side + 1) * MathF.Tau / sides;
                int first = Vertices.Count;
                RingCorner(foot, from, low, height, width);
                RingCorner(foot, to, low, height, width);
                RingCorner(foot, to, high, height, width);
                RingCorner(foot, from, high, height, width);
                QuadIndices(first);
            }
        }
    }

    /// <summary>A flat area with any simple outline; 'texture' gives the place in the texture for each point.</summary>
    public void Polygon(IReadOnlyList<Vector2> outline, float z, Color color, Func<Vector2, Vector2>? texture = null)
    {
        int first = Vertices.Count;

        foreach (var point in outline)
            Corner(new(point, z), Vector3.UnitZ, color, texture?.Invoke(point) ?? default);

        foreach (var (a, b, c) in Outline.Triangulate(outline))
            Indices.AddRange([first + a, first + b, first + c]);
    }

    /// <summary>
    /// A soft line along an outline, transparent at both rims. Its middle runs 'inset' inside the outline,
    /// 'width' is the distance from there to each rim.
    /// </summary>
    public void Ribbon(IReadOnlyList<Vector2> outline, float z, float inset, float width, Color color)
    {
        const float core = 0.35f;
        float inside = Outline.Area(outline) < 0 ? -1 : 1;
        var normals = Outline.Normals(outline);
        var clear = color.WithAlpha(0);
        ReadOnlySpan<(float Distance, Color Color)> lanes =
            [(inset - width, clear), (inset - width * core, color), (inset + width * core, color), (inset + width, clear)];
        int first = Vertices.Count;

        for (int i = 0; i < outline.Count; i++)
            foreach (var (distance, tint) in lanes)
                Corner(new(outline[i] + normals[i] * (distance * inside), z), Vector3.UnitZ, tint);

        for (int i = 0; i < outline.Count; i++)
        {
            int here = first + i * lanes.Length, next = first + (i + 1) % outline.Count * lanes.Length;

            for (int lane = 0; lane + 1 < lanes.Length; lane++)
                Indices.AddRange([here + lane, next + lane, next + lane + 1, here + lane, next + lane + 1, here + lane + 1]);
        }
    }

    /// <summary>Everything added so far leans back and grows taller: from high above one sees fronts, not roofs only. The foot stays flat.</summary>
    public void Lean(float back, float stretch)
    {
        var lean = Matrix4x4.Identity;
        lean.M32 = back;
        lean.M33 = stretch;
        Move(0, lean);
    }

    public void Add(Mesh part, Matrix4x4 place)
    {
        int first = Vertices.Count;
        Vertices.AddRange(part.Vertices);

        foreach (int index in part.Indices)
            Indices.Add(first + index);

        Move(first, place);
    }

    internal (Vector3 Minimum, Vector3 Maximum) Bounds()
    {
        if (Vertices.Count == 0)
            return default;

        var (low, high) = (Vertices[0].Place, Vertices[0].Place);

        foreach (var vertex in Vertices)
            (low, high) = (Vector3.Min(low, vertex.Place), Vector3.Max(high, vertex.Place));

        return (low, high);
    }

    private void Move(int first, in Matrix4x4 place)
    {
        if (place.IsIdentity)
            return;

        var turn = WorldVertex.NormalsOf(place);

        for (int i = first; i < Vertices.Count; i++)
            Vertices[i] = Vertices[i].At(place, turn);
    }

    private void RingCorner(Vector3 foot, float angle, (float Radius, float Height, Color Color) ring, float height, float width)
    {
        var (sine, cosine) = MathF.SinCos(angle);
        var place = foot + new Vector3(cosine * ring.Radius, sine * ring.Radius, ring.Height);
        Corner(place, Vector3.Normalize(new(cosine * height, sine * height, width)), ring.Color);
    }

    private void Corner(Vector3 place, Vector3 normal, Color color, Vector2 texture = default) =>
        Vertices.Add(new() { Place = place, Normal = normal, Color = DrawList.Pack(color, 1, false), Texture = texture });

    private void QuadIndices(int first) => Indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);

    private static Vector3 FaceNormal(Vector3 a, Vector3 b, Vector3 c)
    {
        var cross = Vector3.Cross(b - a, c - a);
        return cross == Vector3.Zero ? Vector3.UnitZ : Vector3.Normalize(cross);
    }
}
