/*
 * Draws five vines, tallest in the middle, that curl to alternating sides. One lists the stem and
 * the curl as a single line, then samples that line to place the leaves.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Vines that curl at their ends.</summary>
internal sealed class Vines : Hero
{
    public override bool ComesInNumbers => true;

    protected override void Draw()
    {
        for (int k = 0; k < 5; k++)
            One((k - 2) * 22, 92 - Math.Abs(k - 2) * 17, k % 2 == 1 ? -1 : 1);
    }

    private void One(double x, double height, int side)
    {
        List<Spot> vine = [(x, 8), (x + side * 8, -height * 0.4), (x - side * 4, -height * 0.75)];
        // The radius shrinks from 12 to 2.4 while the angle advances 5.6 radians, nearly a full
        // turn. The first point lands at x - side * 5, next to the stem's last x - side * 4, so
        // the curl joins on without a jump.
        for (int j = 0; j < 9; j++)
            vine.Add(On((side > 0 ? Math.PI : 0) + side * j * 0.7, 12 * (1 - j / 10.0), (x + side * 7, -height * 0.8)));
        Body(Wisp(vine, 6, 0.8, n: 34), 0.95);
        var places = Sample(vine, 20);
        // Leaves alternate sides and shrink upwards, from 13.8 to 9.6.
        for (int j = 2; j < 10; j++)
        {
            double angle = -Math.PI / 2 + (j % 2 == 1 ? -1 : 1) * 1.05;
            Add(j % 3 == 0 ? HeroRole.Core : HeroRole.Body, Leaf(places[j].X, places[j].Y, angle, 15 - j * 0.6, 4.6), 0.85);
        }
    }
}
