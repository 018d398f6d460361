/*
 * Draws two broken walls as a single dark path, then six climbing vines of random height with five
 * leaves each.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Broken walls that the island takes back.</summary>
internal sealed class Ruin : Hero
{
    public override bool IsSpirit => false;
    public override (double Up, double Size) Lift => (6, 1.25);

    protected override void Draw()
    {
        Shadow(Drawn("M-44 10V-40L-34 -52L-28 -44L-20 -62L-8 -50V10ZM4 10V-30L12 -38L20 -26L34 -48L46 -34V10Z"));
        for (int k = 0; k < 6; k++)
        {
            double x = -46 + k * 18, height = Random.Between(34, 66);
            Vine(Wisp([(x, 10), (x + 6, -height * 0.4), (x - 5, -height * 0.7), (x + 5, -height)], 3.4, 0.6, n: 12));
            // Leaves alternate sides: even j leans one radian left of upright, odd j one radian
            // right. They sit between 0.2 and 0.84 of the height, which leaves the tip bare.
            for (int j = 0; j < 5; j++)
                Vine(Leaf(x + (j % 2 == 1 ? 2 : -1), -height * (0.2 + 0.16 * j), -1.57 + (j % 2 == 1 ? 1 : -1), 11, 3.6));
        }
    }
}
