/*
 * Draws leaves, two rings, a short arc of the first ring again, and a six-leaf flower in the
 * middle. The order makes the link: the second ring covers both crossings, and the repeated arc
 * takes one of them back. Strand draws the full rings and the arc alike.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Two leafy rings that hold each other: any bond.</summary>
internal sealed class Knot : Hero
{
    private const double Radius = 35;
    private const double Height = -52;

    protected override void Draw()
    {
        Leaves(-23, -1);
        Leaves(23, 1);
        Strand(-23, 0, Math.Tau, 1);
        // Seen from the first centre, the rings cross at about -0.85 and 0.85 radians; the arc
        // from -1.25 to -0.35 below must span the one and stay clear of the other.
        Strand(23, 0, Math.Tau, 0.9);
        // The first ring passes over the second again at the top.
        Strand(-23, -1.25, -0.35, 1);
        for (int k = 0; k < 6; k++)
        {
            double angle = k * Math.PI / 3 + 0.52;
            var (x, y) = On(angle, 2, (0, Height));
            Core(Leaf(x, y, angle, 11, 2.6), 0.95);
        }
    }

    private void Leaves(double center, int side)
    {
        for (int k = 0; k < 9; k++)
        {
            double angle = (side < 0 ? Math.PI : 0) + (k - 4) * 0.42;
            var (x, y) = On(angle, Radius + 4, (center, Height));
            // Leaves shrink from 18 in the middle to 11.6 at both ends.
            Add(k % 2 == 1 ? HeroRole.Body : HeroRole.Core, Leaf(x, y, angle + side * 0.55, 18 - Math.Abs(k - 4) * 1.6, 5), 0.95);
        }
    }

    private void Strand(double center, double from, double to, double opacity)
    {
        Spot[] ring = [.. Enumerable.Range(0, 41).Select(k => On(from + (to - from) * k / 40, Radius, (center, Height)))];
        // Wider than the body by 3.5, so a dark edge sets the strand off where it crosses another.
        Dark(Wisp(ring, 13, 13, n: 60), 0.3);
        Body(Wisp(ring, 9.5, 9.5, n: 60), opacity);
        Core(Wisp(Moved(-1.4, -1.4, 1, ring), 2.4, 2.4, n: 60), 0.85);
    }
}
