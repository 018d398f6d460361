/*
 * Draws the wave as one filled path, then five lines of flow inside it, seven claws of foam along
 * the crest, and loose sparks.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A breaking wave with claws of foam.</summary>
internal sealed class Wave : Hero
{
    public override bool HasDirection => true;

    protected override void Draw()
    {
        Body(Drawn("M-78 10C-58 6 -44 -10 -34 -34C-20 -70 6 -92 38 -84C58 -79 66 -62 60 -46C56 -58 44 -64 32 -60C14 -54 10 -30 24 -12C36 2 60 8 84 10Z"), 0.92);
        for (int k = 0; k < 5; k++)
        {
            Spot[] stream = [(-60 + 17 * k, 8), (-36 + 11 * k, -18 - 3 * k), (-18 + 8 * k, -54 + 3 * k), (10 + 5 * k, -76 + 5 * k), (34 + 3 * k, -76 + 4 * k)];
            // Each further line is thinner and fainter: from 2.6 and 0.75 down to 1.6 and 0.43.
            Line(Wisp(stream, 0.5, 0.5, 2.6 - k * 0.25, n: 14), 0.75 - 0.08 * k);
        }

        for (int k = 0; k < 7; k++)
        {
            // The claws run from (22, -86) to (64, -44). The exponent keeps the start flat and
            // steepens the end: halfway, y is about -74.7 instead of -65.
            double t = k / 6.0, x = 22 + 42 * t, y = -86 + 42 * Math.Pow(t, 1.9);
            Core(Wisp([(x - 6, y - 1), (x + 6, y + 1), (x + 15 - 4 * t, y + 10 + 4 * t), (x + 12 - 6 * t, y + 19)], 3, 0.4, 6.5, n: 7), 0.95);
        }

        Sparks(12, 30, 92, -100, -40, 0.6, 2.1, 0.85);
    }
}
