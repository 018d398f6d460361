/*
 * Draws one large comet and three small ones from the same recipe, then scatters eighteen random
 * sparks up along the large one's path.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Fire that falls from the upper right.</summary>
internal sealed class Comet : Hero
{
    /// <summary>
    /// Ends are offsets from the head at full size; One scales them together with the widths.
    /// </summary>
    private static readonly (Spot End, double Width, double Opacity)[] Tails = [((96, -112), 30, 0.45), ((118, -88), 18, 0.5), ((70, -122), 18, 0.5), ((86, -96), 20, 0.8)];

    protected override void Draw()
    {
        foreach (var (x, y, size) in ((double, double, double)[])[(-18, -40, 1), (62, -92, 0.34), (-74, -92, 0.3), (30, -20, 0.24)])
            One(x, y, size);
        for (int d = 10; d < 100; d += 5)
        {
            // Each axis stretches d by its own random factor, so the sparks spread more the
            // farther they lie from the head at (-18, -40).
            double x = -18 + d * Random.Between(0.5, 1.2) + Random.Between(-14, 14);
            double y = -40 - d * Random.Between(0.5, 1.2) + Random.Between(-14, 14);
            Core(Circle(x, y, Random.Between(0.6, 2)), 0.9);
        }
    }

    private void One(double x, double y, double k)
    {
        foreach (var (end, width, opacity) in Tails)
            Body(Wisp(Moved(x, y, k, [(0, 0), (end.X * 0.42, end.Y * 0.36), end]), width * k * 0.8, 0.5, width * k, n: 10), opacity);
        Core(Wisp(Moved(x, y, k, [(0, 0), (28, -28), (62, -70)]), 17 * k, 0.5, 14 * k, n: 10), 0.85);
        Body(Circle(x, y, 17 * k));
        Core(Circle(x - k, y + k, 12 * k));
    }
}
