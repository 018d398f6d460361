/*
 * Draws a pale glow, the crack over it with four side cracks, and then ten floating rocks. The
 * rocks are lit from below, where the crack shines. Their places are fixed, but their corners are
 * random.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>The ground opens: light below, rocks above.</summary>
internal sealed class Rift : Hero
{
    public override (double Up, double Size) Lift => (24, 1.12);

    /// <summary>
    /// Runs along the upper edge to the right end at 104 and back along the lower one.
    /// </summary>
    private static readonly Spot[] Crack =
    [
        (-98, 6), (-62, 0), (-44, 4), (-22, -7), (0, -1), (20, -9), (46, 0), (70, -4), (104, 4), (70, 9), (44, 10), (18, 6), (2, 14), (-24, 9), (-48, 15), (-66, 9)
    ];

    private static readonly Spot[][] Branches =
        [[(-44, 4), (-56, 16), (-80, 24)], [(18, 8), (30, 18), (26, 30)], [(46, 2), (70, 16), (98, 20)], [(-22, 8), (-18, 22), (-34, 34)]];

    private static readonly (double X, double Y, double Size)[] Rocks =
    [
        (-50, -36, 17), (-16, -62, 23), (24, -34, 15), (48, -72, 19), (78, -34, 11), (10, -98, 11), (-66, -78, 11), (-34, -104, 7), (38, -108, 7), (-86, -26, 8)
    ];

    protected override void Draw()
    {
        // Stretches height far more than width: a y of 15 becomes 26.5 and -9 becomes -14.3.
        Line(Smooth(Array.ConvertAll(Crack, p => (p.X * 1.05, p.Y * 1.7 + 1))), 0.28);
        Line(Poly(Crack));
        foreach (var branch in Branches)
            Line(Wisp(branch, 4, 0.4, n: 6), 0.9);
        foreach (var (x, y, size) in Rocks)
            Rock(x, y, size);
    }

    private void Rock(double x, double y, double size)
    {
        // The faces use corners 0 to 5, so a count below six would run past the array.
        const int corners = 7;
        var b = new Spot[corners];
        // Angles rise with k, which keeps the corners in order around the rock; 0 to 2 lie on the
        // underside, 4 and 5 on top.
        for (int k = 0; k < corners; k++)
            b[k] = On(k * Math.Tau / corners + 0.3, size * Random.Between(0.8, 1.15), size * Random.Between(0.62, 0.9), (x, y));
        Spot inside = (x, y - size * 0.15);
        Shadow(Poly(b));
        Body(Poly(b[0], b[1], b[2], inside));
        // The fourth point lies lower than inside, so the brightest light keeps to the bottom
        // edge.
        Core(Poly(b[0], b[1], b[2], (x, y + size * 0.42)), 0.95);
        Body(Poly(b[2], b[3], inside), 0.6);
        Line(Poly(b[4], b[5], (b[5].X, b[5].Y + 1.6), (b[4].X, b[4].Y + 1.8)), 0.5);
    }
}
