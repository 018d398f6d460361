/*
 * Draws nine pairs of eyes, each eye built from back to front as a faint halo, a bright almond and
 * a small pupil.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Many pairs of eyes in the dark.</summary>
internal sealed class Eyes : Hero
{
    public override (double Up, double Size) Lift => (0, 1.22);

    private static readonly (double X, double Y, double Size)[] Pairs =
        [(0, -62, 1.5), (-48, -40, 1), (46, -44, 1.1), (-26, -92, 0.8), (30, -90, 0.75), (-70, -72, 0.65), (70, -78, 0.6), (-14, -20, 0.8), (66, -22, 0.7)];

    protected override void Draw()
    {
        foreach (var (x, y, size) in Pairs)
        {
            foreach (int side in (int[])[-1, 1])
            {
                // Size scales the distance too: at 1.5 the centres lie 13.5 to either side, and
                // the haloes, 12 in radius, stay 3 apart.
                double middle = x + side * 9 * size;
                Body(Circle(middle, y, 8 * size), 0.22);
                Core(Bends(Moved(middle, y, size, [(-5.5, 2), (0, -5.5), (6, -2.6), (1, 4), (-5.5, 2)], side)));
                Dark(Circle(middle, y - 0.8 * size, 1.5 * size));
            }
        }
    }
}
