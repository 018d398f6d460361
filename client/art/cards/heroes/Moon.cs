/*
 * Draws a faint full disc, a bright crescent on it, and four ripples that get thinner, fainter and
 * shorter downward.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A large crescent over its own reflection.</summary>
internal sealed class Moon : Hero
{
    protected override void Draw()
    {
        Body(Circle(0, -58, 40), 0.25);
        // The outer arc follows the faint disc with radius 40; the inner one has 34.
        Core(Drawn("M16.9 -94.3A40 40 0 1 0 32.8 -35.1A34 34 0 1 1 16.9 -94.3Z"));
        for (int k = 0; k < 4; k++)
            Line(Wisp([(-70 + 4 * k, -10 + k * 7), (-20, -18 + k * 8), (30, -6 + k * 6), (74 - 3 * k, -14 + k * 7)], 0.3, 0.3, 3.2 - k * 0.6, n: 12), 0.7 - k * 0.1);
    }
}
