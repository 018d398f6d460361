/*
 * Draws seven mushrooms one after the other, stem before cap, and scatters random spores over them
 * at the end.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Glowing mushrooms that give off spores.</summary>
internal sealed class Fungi : Hero
{
    private static readonly (double X, double Height, double Width, double Lean)[] All =
        [(-58, 30, 17, -4), (54, 38, 20, 4), (-30, 58, 27, -5), (28, 64, 24, 4), (0, 90, 36, 0), (76, 18, 11, 3), (-80, 16, 10, -2)];

    protected override void Draw()
    {
        foreach (var (x, height, width, lean) in All)
        {
            // The stem ends 2 below the height passed to Cap, inside the cap, so no gap shows. At
            // height 90 it runs from 12 up to -88.
            Body(Wisp([(x, 12), (x + lean, -height * 0.45), (x + lean * 0.6, 2 - height)], width * 0.36, width * 0.2, n: 8), 0.8);
            // Must repeat the x of the stem's end, or cap and stem part.
            Cap(x + lean * 0.6, -height, width);
        }

        Sparks(30, -84, 84, -120, -20, 0.5, 1.8, 0.8);
    }

    /// <summary>
    /// Here w is about half the cap's breadth. The gills come first so that the dome covers their
    /// upper part.
    /// </summary>
    private void Cap(double x, double y, double w)
    {
        Core(Bends((x - w, y + 4), (x, y - 4), (x + w, y + 4), (x, y + w * 0.3 + 6), (x - w, y + 4)), 0.6);
        Body(new Shape().From((x - w * 1.06, y + 6))
            .Curve((x - w * 0.95, y - w * 0.5), (x - w * 0.45, y - w * 0.86), (x, y - w * 0.88))
            .Curve((x + w * 0.45, y - w * 0.86), (x + w * 0.95, y - w * 0.5), (x + w * 1.06, y + 6))
            .Bend((x, y - w * 0.12), (x - w * 1.06, y + 6)).Close());
        for (int k = 0; k < 5; k++)
        {
            // Five angles from -2.6 to -0.52 follow the upper arc of the dome.
            var spot = On(-2.6 + k * 0.52, w * 0.62, w * 0.5, (x, y - w * 0.12));
            Core(Circle(spot.X, spot.Y, w * (0.06 + 0.03 * (k % 3))), 0.9);
        }

        Line(Wisp([(x - w * 0.8, y - w * 0.2), (x - w * 0.3, y - w * 0.72), (x + w * 0.3, y - w * 0.78)], 0.4, 0.3, w * 0.07, n: 8), 0.8);
    }
}
