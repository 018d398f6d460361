/*
 * Builds a flower from back to front: stem and leaves, three rings of petals from the outer to the
 * inner, then stamens and sparks. Petals and stamens start from Center, and angles are radians
 * with -1.57 straight up.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A large flower that opens.</summary>
internal sealed class Blossom : Hero
{
    public override (double Up, double Size) Lift => (0, 1.1);

    private static readonly Spot Center = (0, -54);

    protected override void Draw()
    {
        Body(Wisp([(2, 14), (-3, -12), (0, -44)], 6, 4, n: 8), 0.8);
        Body(Leaf(0, -4, -0.5, 40, 10) + Leaf(-1, 0, -2.7, 42, 10), 0.75);
        foreach (double angle in (double[])[-2.95, -2.4, -1.85, -1.3, -0.75, -0.2])
            Petal(angle, 60 - 7 * Math.Abs(angle + 1.57), 25, HeroRole.Body, 0.8);
        // These angles lie in the gaps of the outer ring, such as -2.7 between -2.95 and -2.4.
        foreach (double angle in (double[])[-2.7, -2.12, -1.57, -1.02, -0.45])
            Petal(angle, 45, 21, HeroRole.Body, 1);
        foreach (double angle in (double[])[-2.35, -1.57, -0.8])
            Petal(angle, 27, 14, HeroRole.Core, 0.85);
        for (int k = 0; k < 7; k++)
        {
            var (x, y) = On(-1.57 + (k - 3) * 0.2, 46, 30 + k % 2 * 9, Center);
            Core(Wisp([Center, (Center.X + (x - Center.X) * 0.5, Center.Y + (y - Center.Y) * 0.6), (x, y)], 1.2, 0.8, n: 5), 0.95);
            Core(Circle(x, y, 2.1));
        }

        Sparks(26, -72, 72, -112, -6, 0.6, 1.9, 0.85);
    }

    private void Petal(double angle, double length, double width, HeroRole role, double opacity)
    {
        // Turns the middle towards upright on either side, -0.2 to -0.54 and -2.95 to -2.61, so
        // the petals droop outwards. At -1.57 the cosine is just above zero, so that petal bends
        // as a right one.
        double bow = angle - (Math.Cos(angle) > 0 ? 0.34 : -0.34), cos = Math.Cos(angle), sin = Math.Sin(angle);
        Spot end = On(angle, length, Center), middle = On(bow, length * 0.6, Center);
        Add(role, Wisp([Center, middle, end], 5, 0.6, width, n: 12), opacity);
        Core(Wisp([Center, middle, end], 0.5, 0.2, 1.6, n: 8), 0.75);
        // The pair (-sin, cos) is at right angles to the petal, so this highlight runs along one
        // side only.
        Spot rim = (middle.X * 0.94 + Center.X * 0.06 - sin * width * 0.44, middle.Y * 0.94 + Center.Y * 0.06 + cos * width * 0.44);
        Spot further = ((middle.X + end.X) / 2 - sin * width * 0.3, (middle.Y + end.Y) / 2 + cos * width * 0.3);
        Core(Wisp([rim, further, end], 0.3, 0.3, 1.5, n: 8), 0.7);
    }
}
