/*
 * Stacks lid, eyeball, iris and slit pupil from back to front, then sets thirteen lashes around
 * the upper half.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>One large eye with rays for lashes.</summary>
internal sealed class Eye : Hero
{
    protected override void Draw()
    {
        Body(Bends((-62, -50), (0, -104), (62, -50), (0, 4), (-62, -50)), 0.35);
        Body(Bends((-50, -50), (0, -92), (50, -50), (0, -8), (-50, -50)), 0.8);
        Core(Circle(0, -50, 19));
        Dark(Bends((0, -68), (7, -50), (0, -32), (-7, -50), (0, -68)), 0.92);
        for (int k = 0; k < 13; k++)
        {
            double angle = Math.PI + k * Math.PI / 12;
            // The sine lengthens the lashes toward the middle and odd ones gain 7: k = 0 gives 20,
            // k = 6 gives 32.
            double length = 20 + 12 * Math.Sin(k * Math.PI / 12) + k % 2 * 7;
            // The centre for bow sits 2 higher than the one for root and tip, which curves the
            // lash.
            Spot root = On(angle, 54, 27, (0, -56)), bow = On(angle, 54 + length * 0.6, 30 + length * 0.6, (0, -58)), tip = On(angle, 54 + length, 30 + length, (0, -56));
            Line(Wisp([root, bow, tip], 2.4, 0.3, n: 4), 0.8);
        }
    }
}
