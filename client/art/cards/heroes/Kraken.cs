/*
 * Draws six arms, then a domed head that covers the inner roots, and one slit eye on top.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Arms that reach out of the deep, and one eye.</summary>
internal sealed class Kraken : Hero
{
    private static readonly (double X, double Height, int Side, double Width)[] Arms =
        [(-66, 52, 1, 9), (-40, 86, -1, 13), (38, 92, 1, 13), (66, 56, -1, 9), (-14, 60, 1, 9), (16, 54, -1, 8)];

    protected override void Draw()
    {
        foreach (var (x, height, side, width) in Arms)
            Arm(x, height, side, width);
        Body(Drawn("M-26 8C-28 -26 -14 -40 0 -40C14 -40 28 -26 26 8Z"));
        Core(Bends((-15, -14), (0, -32), (15, -14), (0, -3), (-15, -14)));
        Dark(Bends((0, -23), (4, -14), (0, -6), (-4, -14), (0, -23)));
    }

    private void Arm(double x, double height, int side, double width)
    {
        List<Spot> arm = [(x * 0.82, 10), (x - side * 10, -height * 0.35), (x + side * 6, -height * 0.72), (x - side * 4, -height)];
        // Curls the tip around a centre 15 to the side while the radius falls from 10 to 3. The
        // fourth point lies about 11 from that centre, so the spiral carries on from it.
        for (int j = 1; j < 9; j++)
            arm.Add(On((side > 0 ? 0 : Math.PI) - side * j * 0.62, 11 * (1 - j / 11.0), (x - side * 15, -height - 1)));
        Body(Wisp(arm, width * 1.5, 1, width, n: 36), 0.95);
        // Five points reach just past the start of the curl.
        Core(Wisp(Moved(side * width * 0.2, 0, 1, [.. arm.Take(5)]), 1, 0.4, 2.6, n: 18), 0.7);
        var suckers = Sample(arm, 26);
        // Needs at least 18 samples; the suckers shrink from 0.9 to 0.43 of their full radius
        // toward the tip.
        for (int j = 3; j < 19; j += 2)
            Dark(Circle(suckers[j].X - side * width * 0.2, suckers[j].Y, width * 0.16 * (1 - j / 30.0)), 0.6);
    }
}
