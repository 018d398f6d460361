/*
 * Draws a glowing body first and lays nine boulders over it, so that the light shows through the
 * gaps between them. Trees, eyes and the heart come after, since they sit on the stones. Boulder
 * finds the faces to light from the corners alone, so a new stone needs just an outline.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Boulders that a light inside holds together.</summary>
internal sealed class Giant : Hero
{
    /// <summary>
    /// Corners must follow the edge, since Boulder reads neighbours from the list. The left
    /// shoulder runs the other way round from the right one, which puts the lit faces outward on
    /// both.
    /// </summary>
    private static readonly Spot[][] Boulders =
    [
        [(-17, -73), (-20, -89), (-10, -102), (8, -104), (20, -93), (18, -75), (7, -68), (-7, -68)],
        [(-23, -69), (-30, -82), (-53, -79), (-70, -63), (-67, -43), (-45, -39), (-25, -47)],
        [(24, -69), (33, -84), (55, -78), (70, -60), (66, -42), (44, -38), (26, -47)],
        [(-20, -64), (0, -66), (21, -65), (24, -46), (13, -33), (-13, -32), (-23, -45)],
        [(-13, -28), (13, -29), (25, -13), (24, 16), (-24, 16), (-25, -12)],
        [(-66, -39), (-46, -35), (-42, -16), (-61, -13), (-74, -25)],
        [(66, -38), (46, -34), (43, -15), (62, -12), (74, -26)],
        [(-64, -9), (-42, -12), (-33, 3), (-38, 18), (-72, 18), (-77, 0)],
        [(63, -8), (43, -11), (34, 4), (38, 18), (72, 18), (76, -2)]
    ];

    private static readonly (double X, double Y, double Height)[] Trees =
        [(-52, -79, 17), (-40, -80, 12), (-62, -71, 11), (50, -79, 15), (62, -70, 11), (-3, -103, 14), (7, -104, 9)];

    protected override void Draw()
    {
        Core(Smooth((-66, 12), (-66, -30), (-58, -62), (-30, -72), (-14, -86), (0, -92), (14, -86), (30, -72), (58, -60), (66, -30), (66, 12)), 0.85);
        foreach (var boulder in Boulders)
            Boulder(boulder);
        foreach (var (x, y, h) in Trees)
        {
            // The trunk starts 4 below y, sunk into the stone.
            Shadow(Wisp([(x, y + 4), (x, y - h * 0.6)], 2, 1, n: 3) + Circle(x, y - h * 0.75, h * 0.36) + Circle(x - h * 0.25, y - h * 0.55, h * 0.28) + Circle(x + h * 0.27, y - h * 0.56, h * 0.28));
            Line(Lens(x, y - h * 1.05, h * 0.5, 1), 0.6);
        }

        foreach (int side in (int[])[-1, 1])
            Core(Lens(side * 8.5, -85, 10, 5));
        Core(Poly((0, -59), (7, -49), (0, -39), (-7, -49)), 0.95);
        Dark(Poly((0, -54), (3.5, -49), (0, -44), (-3.5, -49)), 0.8);
    }

    /// Lit from above: two faces and a thin edge.
    private void Boulder(Spot[] outline)
    {
        int count = outline.Length;
        double x = outline.Average(p => p.X), y = outline.Average(p => p.Y);
        // Enlarges the stone by about 6 percent around the mean of its corners, which narrows the
        // gaps.
        var stone = Array.ConvertAll(outline, p => (X: x + (p.X - x) * 1.055, Y: y + (p.Y - y) * 1.06));
        // Shared corner of the lit faces, 3 to the right of the mean and 4 above it.
        Spot inside = (stone.Average(p => p.X) + 3, stone.Average(p => p.Y) - 4);
        // Y grows downward, so the smallest Y is the highest corner.
        int top = Array.FindIndex(stone, p => p.Y == stone.Min(q => q.Y));
        // The remainder wraps round the list: the sixth boulder has its peak at 0 of 5 corners, so
        // before is corner 4.
        var (before, peak, after, next) = (stone[(top + count - 1) % count], stone[top], stone[(top + 1) % count], stone[(top + 2) % count]);
        Shadow(Poly(stone));
        Body(Poly(before, peak, after, inside), 0.26);
        Body(Poly(after, next, inside), 0.1);
        Line(Poly(before, peak, after, (peak.X, peak.Y + 2.2)), 0.55);
    }
}
