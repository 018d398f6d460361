/*
 * Draws an eruption from back to front: smoke, columns of fire and sparks first, then the dark
 * mountain, its glowing crater and the streams on its slopes. The columns start below the crater's
 * edge, so the mountain has to come after them to hide their feet.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>An eruption; in the colours of water it is a geyser.</summary>
internal sealed class Volcano : Hero
{
    private static readonly Spot[] Mountain =
    [
        (-118, 16), (-84, -8), (-58, -30), (-38, -58), (-26, -70), (-14, -66), (0, -69), (14, -66), (25, -71), (38, -56), (60, -28), (88, -6), (120, 16)
    ];

    private static readonly (double X, double Y, double Radius)[] Smoke =
        [(0, -104, 17), (-16, -118, 20), (10, -126, 23), (-8, -142, 26), (24, -146, 21), (-34, -134, 16), (38, -130, 14)];

    /// <summary>
    /// Each way runs downhill from the crater. The last one ends halfway, at y = -10, while the
    /// others reach the foot.
    /// </summary>
    private static readonly (double Width, Spot[] Way)[] Streams =
    [
        (7, [(-8, -62), (-14, -42), (-5, -24), (-18, 14)]), (6, [(9, -62), (20, -44), (17, -22), (36, 14)]),
        (4.5, [(-16, -62), (-32, -40), (-34, -18), (-54, 12)]), (4, [(2, -60), (5, -36), (2, -10)])
    ];

    protected override void Draw()
    {
        // Joins the circles into one shape first, so the opacity is given once for the whole cloud
        // and not for each circle.
        Body(Smoke.Aggregate(Nothing, (all, s) => all + Circle(s.X, s.Y, s.Radius)), 0.3);
        Body(Wisp([(-5, -64), (-4, -92), (-16, -124)], 16, 3, 12, n: 8) + Wisp([(5, -64), (8, -90), (24, -116)], 14, 2, 10, n: 8), 0.9);
        Core(Wisp([(0, -62), (1, -88), (2, -116)], 12, 1, 9, n: 8));
        for (int k = 0; k < 18; k++)
        {
            // The angles fan out about 53 degrees to either side of straight up. With a distance
            // of at least 26, every spark lies 15 or more above the crater point.
            double angle = Random.Between(-2.5, -0.64), distance = Random.Between(26, 70);
            var spot = On(angle, distance * 0.9, distance, (0, -70));
            Core(Circle(spot.X, spot.Y, Random.Between(0.8, 2.6)), 0.95);
        }

        Shadow(Poly(Mountain));
        Core(Smooth((-25, -69), (-14, -65), (0, -67), (14, -65), (24, -69), (12, -59), (-12, -59)));
        Line(Wisp([(-30, -68), (-46, -46), (-70, -20), (-104, 8)], 1.2, 0.3, 2, n: 12), 0.7);
        Line(Wisp([(30, -67), (48, -42), (74, -16), (108, 10)], 1.2, 0.3, 2, n: 12), 0.7);
        // Each stream is drawn twice, a broad body and then a bright core at 0.4 of its width: 7
        // gets a core of 2.8.
        foreach (var (width, way) in Streams)
        {
            Body(Wisp(way, width, 1, width * 1.1, n: 16));
            Core(Wisp(way, width * 0.4, 0.2, width * 0.4, n: 16), 0.9);
        }
    }
}
