/*
 * Draws five standing stones, each through One with its own place, height, width and a small
 * random lean. One makes the dark block, a bright top edge and a column of signs.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Standing stones with glowing signs.</summary>
internal sealed class Stones : Hero
{
    public override bool ComesInNumbers => true;

    protected override void Draw()
    {
        foreach (var (x, height, width) in ((double, double, double)[])[(-52, 46, 15), (-26, 66, 17), (3, 88, 21), (32, 60, 17), (56, 42, 14)])
            One(x, height, width, Random.Between(-3, 3));
    }

    private void One(double x, double height, double width, double lean)
    {
        // Only the top corners take the lean; the foot stays in place, so the stone tilts instead
        // of sliding.
        Spot left = (x - width * 0.42 + lean, -height * 0.93), top = (x - width * 0.1 + lean, -height), right = (x + width * 0.42 + lean, -height * 0.88);
        Shadow(Poly((x - width / 2 - 1, 12), left, top, right, (x + width / 2 + 2, 12)));
        // Runs along the top and back about 2 lower, which leaves a thin strip of light.
        Line(Poly(left, top, right, (right.X, right.Y + 2), (top.X, top.Y + 2.4), (left.X, left.Y + 2)), 0.9);
        double sign = x + lean * 0.6;
        // Taller stones carry more signs, as the cast cuts off the fraction: height 88 gives 5,
        // height 42 gives 2.
        for (int k = 0; k < (int)(height / 17); k++)
        {
            double y = -height * 0.74 + k * 13;
            Core(k % 2 == 1 ? Lens(sign, y, width * 0.55, 2) : Poly((sign, y - 4), (sign + 3, y), (sign, y + 4), (sign - 3, y)), 0.95);
        }
    }
}
