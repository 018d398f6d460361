using System.Numerics;

namespace Quillmarsh.Stage;

/// <summary>Mathematics of closed outlines in a plane.</summary>
internal static class Outline
{
    /// <summary>Positive when the outline runs counter-clockwise.</summary>
    public static float Area(IReadOnlyList<Vector2> outline)
    {
        float twice = 0;

        for (int i = 0; i < outline.Count; i++)
            twice += Cross(outline[i], outline[(i + 1) % outline.Count]);

        return twice / 2;
    }

    /// <summary>Cuts any simple outline into triangles, ear by ear. They run counter-clockwise whichever way the outline does.</summary>
    public static List<(int A, int B, int C)> Triangulate(IReadOnlyList<Vector2> outline)
    {
        var triangles = new List<(int, int, int)>();
        var left = Enumerable.Range(0, outline.Count).ToList();

        if (Area(outline) < 0)
            left.Reverse();

        while (left.Count >= 3)
        {
            int ear = FindEar(outline, left);
            var (a, b, c) = Corner(left, ear);

            if (Cross(outline[b] - outline[a], outline[c] - outline[b]) > 0)
                triangles.Add((a, b, c));

            left.RemoveAt(ear);
        }

        return triangles;
    }

    /// <summary>For each point the way to the left of the outline, so long that parallel lines keep their distance around corners.</summary>
    public static Vector2[] Normals(IReadOnlyList<Vector2> outline)
    {
        // A spike would throw the line far out.
        const float sharpest = 0.5f;
        int count = outline.Count;
        var normals = new Vector2[count];

        for (int i = 0; i < count; i++)
        {
            var into = Left(outline[i] - outline[(i + count - 1) % count]);
            var away = Left(outline[(i + 1) % count] - outline[i]);
            var middle = into + away;
            middle = middle.LengthSquared() > 1e-9f ? Vector2.Normalize(middle) : into;
            normals[i] = middle / Math.Max(sharpest, Vector2.Dot(middle, into));
        }

        return normals;
    }

    /// <summary>Points on a straight line are taken first; if rounding leaves no clean ear, the first corner goes.</summary>
    private static int FindEar(IReadOnlyList<Vector2> outline, List<int> left)
    {
        for (int i = 0; i < left.Count; i++)
        {
            var (a, b, c) = Corner(left, i);
            float turn = Cross(outline[b] - outline[a], outline[c] - outline[b]);

            if (turn == 0 || turn > 0 && !left.Exists(other => other != a && other != b && other != c && IsInside(outline[other], outline[a], outline[b], outline[c])))
                return i;
        }

        return 0;
    }

    private static (int A, int B, int C) Corner(List<int> left, int i) =>
        (left[(i + left.Count - 1) % left.Count], left[i], left[(i + 1) % left.Count]);

    private static bool IsInside(Vector2 point, Vector2 a, Vector2 b, Vector2 c) =>
        Cross(b - a, point - a) >= 0 && Cross(c - b, point - b) >= 0 && Cross(a - c, point - c) >= 0;

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    private static Vector2 Left(Vector2 along)
    {
        float length = along.Length();
        return length > 0 ? new Vector2(-along.Y, along.X) / length : Vector2.Zero;
    }
}
