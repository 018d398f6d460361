/*
 * Makes the points of a land edge, which Draw returns as a plain list. Draw creates a Ridge for
 * one call and picks the method for the kind; that method places points at the base height minus a
 * share of the strength, since y runs down. At later reads a height back from such a list. The
 * strength must be above zero, because Crowns and Swell take their step from it and would
 * otherwise never reach the right side.
 */
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>The upper edge of one layer of land, from left to right.</summary>
internal sealed class Ridge(SceneRandom random, double height, double strength, double width)
{
    /// <summary>
    /// Filled before _start is drawn and for each kind, so Peaks and Swell also use up these random
    /// values although they don't read the noise.
    /// </summary>
    private readonly SceneNoise _noise = new(random);
    private readonly double _start = random.Between(0, 40);

    public static List<Spot> Draw(RidgeKind kind, SceneRandom random, double height, double strength, double width)
    {
        var ridge = new Ridge(random, height, strength, width);
        // The noise stays within -1 to 1, so Banks runs from 0.25 of the strength above the base
        // to 0.45 below it. Flat, like an undefined value, takes the last case.
        return kind switch
        {
            RidgeKind.Peaks => ridge.Peaks(),
            RidgeKind.Crowns => ridge.Crowns(),
            RidgeKind.Swell => ridge.Swell(),
            RidgeKind.Dunes => ridge.Rolling(x => 0.62 * Math.Sin(x * 0.0135 + ridge._start) + 0.38 * ridge._noise.At(ridge._start + x * 0.011, 2)),
            RidgeKind.Banks => ridge.Rolling(x => 0.35 * ridge._noise.At(ridge._start + x * 0.02) - 0.1),
            _ => ridge.Rolling(x => ridge._noise.At(ridge._start + x * 0.012))
        };
    }

    /// <summary>The height of the edge at a place.</summary>
    public static double At(List<Spot> points, double x)
    {
        // Takes the first segment that spans x and interpolates: between (0, 10) and (10, 20), x =
        // 4 gives 14. Segments that don't run to the right are passed over, which also avoids a
        // division by zero.
        for (int i = 1; i < points.Count; i++)
        {
            var (a, b) = (points[i - 1], points[i]);
            if (a.X <= x && x <= b.X && b.X > a.X)
                return a.Y + (b.Y - a.Y) * (x - a.X) / (b.X - a.X);
        }

        // An x outside the segments, on either side, gets the height of the last point; an empty
        // list throws.
        return points[^1].Y;
    }

    /// Broken lines whose middles are moved three times.
    private List<Spot> Peaks()
    {
        var points = new List<Spot>();
        double x = random.Between(-50, -10);
        for (bool isPeak = true; x < width + 60; isPeak = !isPeak)
        {
            points.Add((x, height - strength * (isPeak ? random.Between(0.75, 1.35) : random.Between(-0.1, 0.2))));
            // Higher ranges get wider mountains: at strength 46 the step is 34 to 62 times 1.35.
            x += random.Between(34, 62) * (strength / 46 + 0.35);
        }

        // Each pass halves the segments, so 5 points become 9, 17 and 33, and the falling
        // roughness keeps the finer breaks smaller.
        foreach (double roughness in (double[])[0.16, 0.1, 0.05])
            points = Broken(points, roughness);
        return points;
    }

    private List<Spot> Broken(List<Spot> points, double roughness)
    {
        var broken = new List<Spot>();
        for (int i = 1; i < points.Count; i++)
        {
            var (a, b) = (points[i - 1], points[i]);
            double length = Math.Sqrt((b.X - a.X) * (b.X - a.X) + (b.Y - a.Y) * (b.Y - a.Y));
            broken.Add(a);
            broken.Add(((a.X + b.X) / 2 + random.Between(-1, 1) * length * 0.06, (a.Y + b.Y) / 2 + random.Between(-1, 1) * length * roughness));
        }

        // The loop adds only the start of each segment, so the end of the last one is still due.
        broken.Add(points[^1]);
        return broken;
    }

    /// Overlapping half-circles on a rolling base.
    private List<Spot> Crowns()
    {
        var crowns = new List<(double X, double Radius, double Foot)>();
        for (double x = -20; x < width + 20;)
        {
            double radius = random.Between(0.28, 0.62) * strength;
            crowns.Add((x, radius, height - strength * 0.5 * _noise.At(_start + x * 0.012) - random.Between(0, 0.25) * strength));
            // At most 1.25 radii further, which is less than the two radii together, so neighbours
            // overlap from side to side.
            x += radius * random.Between(0.75, 1.25);
        }

        var points = new List<Spot>();
        for (double x = -12; x <= width + 12; x += 3)
        {
            // Where no crown reaches, the edge lies 10 below the base; elsewhere Min keeps the
            // highest crown, as y runs down.
            double top = height + 10;
            foreach (var (middle, radius, foot) in crowns)
            {
                double distance = Math.Abs(x - middle);
                if (distance < radius)
                    top = Math.Min(top, foot - Math.Sqrt(radius * radius - distance * distance) * 0.82);
            }

            points.Add((x, top));
        }

        return points;
    }

    /// Waves of uneven width, each with one sharp crest.
    private List<Spot> Swell()
    {
        var points = new List<Spot>();
        for (double x = random.Between(-60, -20); x < width + 20;)
        {
            double length = strength * random.Between(4, 9), top = strength * random.Between(0.5, 1.25), crest = random.Between(0.52, 0.7);
            for (int k = 0; k < 8; k++)
            {
                // Stops at t = 0.875, because t = 1 is the first point of the next wave. The rise
                // goes from 0 to 1 at the crest and back; the power 2.1 hollows the sides, so half
                // the way up gives only 0.23 of the top.
                double t = k / 8.0, rise = t < crest ? t / crest : (1 - t) / (1 - crest);
                points.Add((x + t * length, height - top * Math.Pow(rise, 2.1)));
            }

            x += length;
        }

        return points;
    }

    /// <summary>
    /// The function gives the height in units of the strength, positive upwards.
    /// </summary>
    private List<Spot> Rolling(Func<double, double> shape)
    {
        var points = new List<Spot>();
        for (double x = -12; x <= width + 12; x += 6)
            points.Add((x, height - strength * shape(x)));
        return points;
    }
}
