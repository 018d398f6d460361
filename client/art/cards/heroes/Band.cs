/*
 * Draws five walkers, each scaled by its own random size, with a torch for the first, third and
 * fifth. As this hero is no spirit, only the lamps feed the glow.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Explorers on their way, with torches.</summary>
internal sealed class Band : Hero
{
    public override bool IsSpirit => false;
    public override (double Up, double Size) Lift => (7, 1.16);

    protected override void Draw()
    {
        double[] places = [-40, -20, 2, 26, 46];
        for (int k = 0; k < places.Length; k++)
        {
            double x = places[k], size = Random.Between(0.85, 1.1);
            Shadow(Smooth(Moved(x, 0, size, [(-6, 6), (-8, -12), (-5, -25), (0, -29), (5, -25), (8, -12), (6, 6)])));
            Shadow(Circle(x, -33 * size, 4.6 * size));
            Shadow(Lens(x, -35.5 * size, 17 * size, 3.4));
            if (k % 2 == 1)
                continue;
            Shadow(Wisp(Moved(x, 0, size, [(9, 6), (9.6, -20), (10, -46)]), 1.5, 1.2, n: 3));
            // Offset and height both take the size, so the flame stays on the tip of its staff.
            Lamp(Circle(x + 10 * size, -47 * size, 2.6));
        }
    }
}
