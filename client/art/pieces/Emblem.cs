using System.Numerics;
using System.Xml.Linq;
using Quillmarsh.Stage;
using SkiaSharp;

namespace Quillmarsh.Emberveil.View;

/// <summary>The sign of a spirit as outlines, read from its picture: a silhouette, the parts that shine, and what is cut into them.</summary>
internal sealed class Emblem
{
    /// <summary>Side of the square picture.</summary>
    public const float Size = 64;

    private const string Ink = "#0B1A22";

    /// <summary>Corners are kept to this precision, in units of the picture.</summary>
    private const float Step = 0.4f;
    private const float Tolerance = 0.15f;

    private Emblem(List<Vector2[]> silhouette, List<Vector2[]> light, List<Vector2[]> cuts)
    {
        Silhouette = silhouette;
        Light = light;
        Cuts = cuts;
    }

    public IReadOnlyList<Vector2[]> Silhouette { get; }
    public IReadOnlyList<Vector2[]> Light { get; }
    public IReadOnlyList<Vector2[]> Cuts { get; }

    /// <summary>Nothing for a spirit without a picture.</summary>
    public static Emblem Read(string spiritIdentifier)
    {
        string file = Path.Combine(AppContext.BaseDirectory, "assets", "emblems", spiritIdentifier + ".svg");

        if (!File.Exists(file))
        {
            Log.Warning("There is no emblem of " + spiritIdentifier);
            return new([], [], []);
        }

        // The first path lies under all others and is the silhouette with its keyline.
        var paths = XDocument.Load(file).Descendants().Where(static element => element.Name.LocalName == "path").ToList();
        var parts = paths.Skip(1).ToLookup(static path => (string?)path.Attribute("fill") == Ink, static path => path);
        return new(FindOutlines(paths.Take(1)), FindOutlines(parts[false]), FindOutlines(parts[true]));
    }

    private static List<Vector2[]> FindOutlines(IEnumerable<XElement> paths) => [.. paths.SelectMany(FindOutlines)];

    private static List<Vector2[]> FindOutlines(XElement element)
    {
        var outlines = new List<Vector2[]>();

        if ((string?)element.Attribute("d") is not { } data || SKPath.ParseSvgPathData(data) is not { } path)
            return outlines;

        using (path)
        using (var measure = new SKPathMeasure(path, true))
        {
            do
            {
                if (measure.Length > 0)
                    outlines.Add(Simplify(Walk(measure)));
            }
            while (measure.NextContour());
        }

        return outlines;
    }

    private static List<Vector2> Walk(SKPathMeasure measure)
    {
        int steps = (int)MathF.Ceiling(measure.Length / Step);
        var points = new List<Vector2>(steps);

        for (int i = 0; i < steps; i++)
        {
            var point = measure.GetPosition(measure.Length * i / steps);
            points.Add(new(point.X, Size - point.Y));
        }

        return points;
    }

    /// <summary>Leaves out every point that lies on the line between those that stay.</summary>
    private static Vector2[] Simplify(List<Vector2> points)
    {
        var kept = new List<Vector2> { points[0] };

        for (int from = 0; from < points.Count;)
        {
            int to = from + 1;

            while (to < points.Count && IsStraight(points, from, to + 1))
                to++;

            if (to < points.Count)
                kept.Add(points[to]);

            from = to;
        }

        return [.. kept];
    }

    private static bool IsStraight(List<Vector2> points, int from, int to)
    {
        var start = points[from];
        var along = points[to % points.Count] - start;
        float length = along.Length();

        if (length == 0)
            return false;

        for (int i = from + 1; i < to; i++)
        {
            var way = points[i] - start;

            if (MathF.Abs(way.X * along.Y - way.Y * along.X) / length > Tolerance)
                return false;
        }

        return true;
    }
}
