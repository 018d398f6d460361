/*
 * Draws a lit opening and seven rays first, then Stones covers the edges of the light with two
 * pillars and a lintel. The signs on the pillars and the diamond on the lintel follow, because the
 * stones would hide them. Three fading steps finish the foot.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A stone gate with light behind it.</summary>
internal sealed class Gate : Hero
{
    protected override void Draw()
    {
        Body(Poly((-30, 14), (-27, -66), (27, -68), (30, 14)), 0.95);
        Core(Drawn("M-17 14L-14 -54Q0 -66 14 -54L17 14Z"), 0.85);
        for (int k = 0; k < 7; k++)
        {
            // The half step centres each ray in its seventh of the upper half circle.
            double angle = -Math.PI + (k + 0.5) * Math.PI / 7;
            Spot center = (0, -92);
            Body(Poly(On(angle - 0.05, 34, 18, center), On(angle, 72 + k % 2 * 12, 46 + k % 2 * 10, center), On(angle + 0.05, 34, 18, center)), 0.5);
        }

        Stones();
        foreach (int side in (int[])[-1, 1])
        {
            for (int k = 0; k < 4; k++)
            {
                // Signs sit at -58, -41, -24 and -7, diamonds and lenses in turn.
                double y = -58 + k * 17;
                Core(k % 2 == 0 ? Poly(At(side, (40, y - 5), (44, y), (40, y + 5), (36, y))) : Lens(side * 40, y, 10, 1.8), 0.95);
            }
        }

        Core(Poly((0, -90), (5, -83), (0, -76), (-5, -83)));
        for (int k = 0; k < 3; k++)
            Body(Poly((-30 - k * 9, 14 + k * 5), (30 + k * 9, 14 + k * 5), (34 + k * 9, 18 + k * 5), (-34 - k * 9, 18 + k * 5)), 0.8 - k * 0.2);
    }

    private void Stones()
    {
        // The pillars are written out separately and differ slightly, so a change to one doesn't
        // reach the other.
        Shadow(Poly((-54, 16), (-50, -34), (-52, -72), (-29, -73), (-26, -30), (-28, 16)));
        Shadow(Poly((54, 16), (51, -30), (53, -73), (30, -74), (27, -34), (29, 16)));
        Shadow(Poly((-66, -74), (-60, -90), (-20, -95), (22, -96), (60, -91), (67, -75), (40, -71), (-42, -70)));
        // Follows the lintel's top edge and returns a few units lower, which leaves a thin bright
        // rim.
        Line(Poly((-66, -74), (-60, -90), (-20, -95), (22, -96), (60, -91), (58, -89), (22, -93), (-20, -92), (-58, -87)), 0.9);
        Line(Wisp([(-52, -70), (-50, -34), (-54, 12)], 0.5, 0.3, 1.8, n: 8) + Wisp([(28, -70), (26, -34), (27, 12)], 0.5, 0.3, 2.4, n: 8), 0.8);
    }
}
