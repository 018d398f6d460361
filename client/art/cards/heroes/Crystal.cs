/*
 * Draws seven crystals and then five sparkles over them. Each crystal is a flat outline with
 * lighter and darker faces laid on top. Later entries in the table cover earlier ones, so their
 * order decides which crystal stands in front.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Crystals that grow out of the ground, with sparkles.</summary>
internal sealed class Crystal : Hero
{
    private static readonly (double X, double Foot, double Height, double Width, double Lean)[] All =
        [(-40, 2, 46, 15, -17), (40, 4, 52, 16, 16), (-20, 6, 70, 18, -7), (22, 6, 64, 16, 8), (0, 8, 100, 24, 1), (-60, 6, 24, 9, -14), (60, 8, 26, 9, 14)];

    private static readonly (double X, double Y, double Size)[] Sparkles = [(-34, -84, 7), (40, -78, 6), (18, -112, 8), (-58, -48, 4), (62, -44, 4)];

    protected override void Draw()
    {
        foreach (var (x, foot, height, width, lean) in All)
            One(x, foot, height, width, lean);
        // The centre is the control point of all four curves, which pulls the sides inward to a
        // thin star.
        foreach (var (x, y, s) in Sparkles)
            Core(Bends((x, y - s), (x, y), (x + s, y), (x, y), (x, y + s), (x, y), (x - s, y), (x, y), (x, y - s)));
    }

    private void One(double x, double foot, double height, double width, double lean)
    {
        // Corners run from the left foot over the tip to the right foot. The tall middle crystal
        // has its left shoulder at (-11.3, -68) and its tip at (1, -92).
        Spot[] p =
        [
            (x - width * 0.5, foot), (x - width * 0.5 + lean * 0.7, foot - height * 0.76), (x + lean, foot - height),
            (x + width * 0.5 + lean * 0.7, foot - height * 0.7), (x + width * 0.5, foot)
        ];
        Spot edge = (x + width * 0.06 + lean * 0.7, foot - height * 0.66), edgeFoot = (x + width * 0.06, foot);
        Body(Poly(p));
        Core(Poly(p[0], p[1], edge, edgeFoot), 0.62);
        Core(Poly(p[1], p[2], edge), 0.95);
        Dark(Poly(edge, p[3], p[4], edgeFoot), 0.34);
        Line(Wisp([p[1], p[2], p[3]], 0.6, 0.6, 1.4, n: 4), 0.9);
    }
}
