/*
 * Draws the wings of both sides from one set of points, with eye spots, a feeler and veins, and
 * lays the body over the wing roots last.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A moth with eyes on its wings.</summary>
internal sealed class Moth : Hero
{
    public override bool ComesInNumbers => true;

    protected override void Draw()
    {
        foreach (int side in Sides)
        {
            Body(Smooth(At(side, (2, -56), (16, -86), (44, -98), (62, -92), (58, -72), (40, -54), (14, -48))), 0.9);
            Body(Smooth(At(side, (3, -50), (22, -48), (40, -36), (40, -16), (28, -4), (14, -18), (5, -36))), 0.7);
            // Circle takes its centre as numbers, so side is multiplied in by hand instead of
            // through At.
            Core(Circle(side * 42, -78, 6.5), 0.9);
            Dark(Circle(side * 42, -78, 3), 0.7);
            Core(Circle(side * 27, -26, 4), 0.8);
            Core(Wisp(At(side, (1, -66), (6, -82), (16, -92)), 1.4, 0.4, n: 6));
            // Four veins leave one point and end at heights from -90 to -60.
            for (int k = 0; k < 4; k++)
                Line(Wisp(At(side, (6, -54), (24 + 4 * k, -76 + 8 * k), (52 - k * 2, -90 + k * 10)), 0.5, 0.4, 1.3, n: 6), 0.7);
        }

        Core(Wisp([(0, -70), (0, -50), (0, -22)], 5, 1, 7, n: 8));
    }
}
