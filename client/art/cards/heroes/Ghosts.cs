/*
 * Draws five flames from one outline, the large middle one last so that it lies in front, then
 * scatters sparks; Ghost layers halo, body and inner light and adds a reflection, two eyes and
 * three drops.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Marsh lights: pale flames that float and look back.</summary>
internal sealed class Ghosts : Hero
{
    public override (double Up, double Size) Lift => (6, 1.06);

    private static readonly Spot[] Outline =
    [
        (0, 30), (-16, 30), (-25, 20), (-24, 6), (-23, -4), (-16, -8), (-17, -21), (-10, -17), (-7, -12), (-7, -6), (-2, -14), (0, -26), (-5, -38),
        (9, -31), (16, -20), (13, -7), (17, -10), (19, -15), (18, -23), (27, -14), (29, -2), (27, 9), (25, 22), (16, 30), (0, 30)
    ];

    private static readonly (double X, double Y, double Size, int Side)[] All =
        [(-86, -38, 0.42, 1), (88, -52, 0.46, -1), (-50, -72, 0.66, -1), (50, -84, 0.7, 1), (0, -50, 1.3, 1)];

    protected override void Draw()
    {
        foreach (var (x, y, size, side) in All)
            Ghost(x, y, size, side);
        Sparks(24, -96, 96, -118, -10, 0.5, 1.7, 0.8);
    }

    private void Ghost(double x, double y, double k, int side)
    {
        Body(Curves(Moved(x, y, k * 1.16, Outline, side)), 0.28);
        Body(Curves(Moved(x, y, k, Outline, side)), 0.95);
        Core(Curves(Moved(x + k * 1.5, y + 10 * k, k * 0.58, Outline, side)), 0.38);
        // Lies at y = 6 whatever the ghost's height, so the reflections share one level; the
        // length follows k.
        Line(Lens(x, 6, 46 * k, 2.6 * k), 0.55);
        // Uses s, not side: both eyes are drawn whichever way the flame is turned.
        foreach (int s in Sides)
            Dark(Bends(Moved(x, y, k, [(4, 14), (7, 4), (17, 5), (14, 15), (4, 14)], s)), 0.92);
        // The jitter of up to 3 isn't scaled by k, so it shows more on small ghosts.
        for (int j = 0; j < 3; j++)
            Body(Circle(x + (j - 1) * 9 * k + Random.Between(-3, 3), y + (36 + j % 2 * 7) * k, (2.6 - j * 0.5) * k), 0.7);
    }
}
