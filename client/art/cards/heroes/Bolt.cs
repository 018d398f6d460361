/*
 * Draws two bolts whose branches come from Strike calling itself. The second starts at depth 1, so
 * it is fainter and its branches don't split again.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Lightning that branches as it falls.</summary>
internal sealed class Bolt : Hero
{
    private const int Steps = 7;

    protected override void Draw()
    {
        Strike((8, -150), (-2, 2), 5, 0);
        Strike((40, -150), (46, -20), 2.4, 1);
    }

    private void Strike(Spot from, Spot to, double width, int depth)
    {
        var path = new Spot[Steps + 1];
        (path[0], path[Steps]) = (from, to);
        // Only x is jittered and both ends stay exact, so a branch sits on its joint.
        for (int k = 1; k < Steps; k++)
        {
            double t = (double)k / Steps;
            path[k] = (from.X + (to.X - from.X) * t + Random.Between(-9, 9) * (depth == 0 ? 1 : 0.6), from.Y + (to.Y - from.Y) * t);
        }

        // The right edge, reversed so that the outline runs down one side and up the other; the
        // gap narrows from width to a fifth of it.
        var right = path.Select((p, k) => (p.X + width * (1 - (double)k / Steps * 0.8), p.Y + width * 0.5)).Reverse();
        Add(depth == 0 ? HeroRole.Core : HeroRole.Body, Poly([.. path, .. right]), 1 - 0.25 * depth);
        if (depth == 2)
            return;

        for (int k = 2; k <= 5; k++)
        {
            if (Random.Next() >= 0.75)
                continue;
            int side = Random.Next() < 0.5 ? -1 : 1;
            // A branch reaches 18 to 44 units sideways at depth 0 and half that at depth 1.
            Spot end = (path[k].X + side * Random.Between(18, 44) / (depth + 1), path[k].Y + Random.Between(18, 40) / (depth + 1));
            Strike(path[k], end, width * 0.5, depth + 1);
        }
    }
}
