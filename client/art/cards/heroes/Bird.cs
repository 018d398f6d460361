/*
 * Builds a bird from nine feathers a wing, a fan of five tail feathers and a body laid over their
 * roots. Feather works out one feather and mirrors it by side.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A bird with wide wings of single feathers.</summary>
internal sealed class Bird : Hero
{
    public override bool ComesInNumbers => true;

    protected override void Draw()
    {
        foreach (int side in Sides)
        {
            for (int k = 0; k < 9; k++)
                Feather(side, k);
        }

        for (int k = 0; k < 5; k++)
            Body(Wisp([(0, -42), ((k - 2) * 5, -22), ((k - 2) * 10, 2 - Math.Abs(k - 2) * 4)], 5, 0.5, 7, n: 7), 0.7);
        Core(Smooth((0, -76), (5, -73), (6, -64), (9, -54), (6, -40), (0, -32), (-6, -40), (-9, -54), (-6, -64), (-5, -73)));
        Dark(Poly((0, -66), (3, -70), (0, -60), (-3, -70)), 0.75);
    }

    private void Feather(int side, int k)
    {
        const double degree = Math.PI / 180;
        // Longest at k = 2 with about 65, down to 36 at k = 8.
        double length = 66 - Math.Abs(k - 2.2) * 5.2;
        Spot root = (side * (5 + k * 0.6), -58 + k * 2.2);
        // The tip turns from 62 degrees above level to 58 below. The middle aims lower than the
        // tip, so the feather sags and then curves up; sines are subtracted because y grows
        // downwards.
        double tip = (62 - k * 15) * degree, bow = (38 - k * 13) * degree;
        Spot end = (root.X + side * Math.Cos(tip) * length, root.Y - Math.Sin(tip) * length);
        Spot middle = (root.X + side * Math.Cos(bow) * length * 0.55, root.Y - Math.Sin(bow) * length * 0.55 - 4);
        Add(k % 2 == 1 ? HeroRole.Body : HeroRole.Core, Wisp([root, middle, end], 5, 0.4, 8.5 - k * 0.45, n: 8), 0.92 - k * 0.05);
    }
}
