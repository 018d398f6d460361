/*
 * Draws a funnel from nine stacked bands, wide at the top and narrow at the foot, and scatters
 * sparks around it.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A whirlwind.</summary>
internal sealed class Whirl : Hero
{
    public override bool ComesInNumbers => true;

    protected override void Draw()
    {
        for (int k = 0; k < 9; k++)
        {
            // From top to foot, t runs from 0 to 1 and the radius falls from 49 to 5, while the
            // sine sways the centre by up to 7.
            double t = k / 8.0, y = -96 + t * 96, r = 44 * Math.Pow(1 - t, 0.8) + 5, x = Math.Sin(t * 5) * 7;
            Spot[] band = [(x - r, y), (x - r * 0.5, y + r * 0.2 + 2), (x + r * 0.4, y + r * 0.17 + 1), (x + r, y - 3), (x + r * 0.4, y - r * 0.2 - 4)];
            Add(k % 3 == 0 ? HeroRole.Core : HeroRole.Body, Wisp(band, 0.6, 0.4, 7 - 3 * t, n: 14), 0.92);
        }

        Sparks(12, -52, 52, -100, 0, 0.6, 1.7, 0.8);
    }
}
