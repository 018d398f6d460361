/*
 * Draws the head as a dark shape over a slightly larger light one, so that a thin rim remains. The
 * throat goes on the dark face, and Eye and Face then add their marks once for each side. The nose
 * comes last, on the middle line.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A jaguar's head: darkness with light in the eyes and in the throat.</summary>
internal sealed class Jaws : Hero
{
    public override (double Up, double Size) Lift => (14, 1);

    /// <summary>
    /// One half from crown to chin, starting and ending on x = 0, where Both joins it to its mirror
    /// image. Three points are listed twice, which tightens the curve there into corners.
    /// </summary>
    private static readonly Spot[] Head =
    [
        (0, -90), (11, -91), (21, -88), (26, -90), (37, -101), (45, -95), (47, -82), (51, -69), (59, -57), (59, -57), (52, -53), (57, -41), (57, -41),
        (48, -38), (49, -26), (49, -26), (38, -22), (33, -8), (20, 6), (0, 10)
    ];

    private static readonly (double X, double Y, double Angle)[] Markings =
        [(8, -80, 1.5), (19, -79, 1.9), (6, -70, 1.6), (36, -46, 0.5), (44, -50, 0.7), (40, -37, 0.3), (45, -63, 1.2), (30, -38, 0.2)];

    protected override void Draw()
    {
        var head = Both(Head);
        // Grows the head by 4.5 percent around (0, -42): the crown moves from -90 to about -92.2,
        // the chin from 10 to 12.3.
        Body(Smooth(Array.ConvertAll(head, p => (p.X * 1.045, (p.Y + 42) * 1.045 - 42))), 0.95);
        Shadow(Smooth(head));
        Body(Smooth(Both((0, -25), (9, -22), (18, -25), (21, -13), (15, -1), (7, 4), (0, 5))), 0.95);
        Core(Smooth((0, -15), (8, -13), (10, -6), (6, 0), (0, 2), (-6, 0), (-10, -6), (-8, -13)), 0.5);
        foreach (int side in Sides)
        {
            Eye(side);
            Face(side);
        }

        Body(Smooth((-9, -39), (0, -41), (9, -39), (5, -31), (0, -28), (-5, -31)));
        Core(Lens(0, -38, 11, 1.6), 0.7);
    }

    private void Eye(int side)
    {
        // Points are written for side 1; At turns them over for -1.
        Core(Bends(At(side, (8, -49), (17, -64), (33, -63), (25, -47), (8, -49))));
        Dark(Bends(At(side, (20, -61.5), (24, -55), (20, -49), (16, -55), (20, -61.5))));
        Body(Wisp(At(side, (5, -56), (15, -69), (35, -71)), 0.8, 0.4, 4.4, n: 10), 0.8);
    }

    private void Face(int side)
    {
        Body(Smooth(At(side, (30, -88), (37, -95), (42, -91), (42, -83))), 0.32);
        Body(Wisp(At(side, (4, -62), (7, -48), (8, -38)), 0.5, 0.4, 2.6, n: 8), 0.6);
        Core(Bends(At(side, (8, -24), (13, -14), (11, -3), (18, -12), (17, -25))));
        Core(Bends(At(side, (6, 4), (7, -3), (10, -8), (12, -2), (12, 2))), 0.9);
        Line(Wisp(At(side, (0, -30), (6, -27), (19, -28), (26, -36)), 0.6, 0.3, 1.6, n: 10), 0.7);
        foreach (var (x, y, angle) in Markings)
        {
            // Direction of the mark. Its ends lie 3.4 either way and the middle is pushed off the
            // line, so (8, -80, 1.5) runs from (7.8, -83.4) by way of (9.6, -81.2) to (8.2,
            // -76.6).
            var (along, across) = (Math.Cos(angle), Math.Sin(angle));
            Body(Wisp(At(side, (x - 3.4 * along, y - 3.4 * across), (x + 1.6 * across, y - 1.2), (x + 3.4 * along, y + 3.4 * across)), 0.4, 0.4, 2.9, n: 6), 0.62);
        }

        // The whiskers fan out: 3.4 apart at the root, 12 apart at the tips.
        for (int k = 0; k < 3; k++)
            Line(Wisp(At(side, (22, -27 + k * 3.4), (44, -31 + k * 7), (74, -24 + k * 12)), 0.8, 0.15, n: 7), 0.75);
    }
}
