/*
 * Draws nine roots fanned out from the middle, each with three short shoots. Draw numbers them
 * from -4 to 4, and Root turns that place into spread and height, with random bends.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Roots that reach upwards.</summary>
internal sealed class Roots : Hero
{
    protected override void Draw()
    {
        for (int k = 0; k < 9; k++)
            Root(k - 4, k < 4 ? -1 : 1);
    }

    private void Root(int place, int side)
    {
        // The middle root is the tallest: place 0 gives 88, places -4 and 4 give 36.
        double end = place * 19 + Random.Between(-5, 5), height = 88 - Math.Abs(place) * 13;
        Spot[] root = [(place * 4, 8), (place * 9 + side * Random.Between(2, 10), -height * 0.45), (place * 13 - side * 4, -height * 0.85), (end, -height), (end + side * 9, -height * 0.72)];
        Body(Wisp(root, 9, 0.6, n: 22), 0.95);
        var places = Sample(root, 12);
        // Indices into the sampled points, so the sample above must hold at least ten.
        foreach (int j in (int[])[4, 7, 9])
        {
            // Subtracting 1.57 turns the shoot upright; turn then tilts it by up to 1.2 radians
            // either way.
            double turn = Random.Between(-1.2, 1.2), angle = turn - 1.57;
            var start = places[j];
            Core(Wisp([start, On(angle, 8, start), (start.X + Math.Cos(turn - 1.2) * 15, start.Y + Math.Sin(angle) * 14)], 2.4, 0.3, n: 5), 0.85);
        }
    }
}
