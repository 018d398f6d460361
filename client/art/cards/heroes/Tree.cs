/*
 * Grows a tree by recursion, then dresses it. Branch draws one limb, calls itself for two thinner
 * ones, and at the last depth stores its end in _tips. Draw reads that list for the foliage, so
 * the branching has to come first.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A tree that branches anew in every picture.</summary>
internal sealed class Tree : Hero
{
    public override bool ComesInNumbers => true;

    /// <summary>
    /// Four forks from a single trunk give 2^4 = 16 tips in one drawing.
    /// </summary>
    private readonly List<Spot> _tips = [];

    protected override void Draw()
    {
        Branch((0, 4), -Math.PI / 2, 40, 14, 0);
        foreach (int side in (int[])[-1, 1])
        {
            for (int k = 0; k < 3; k++)
                Body(Wisp([(side * 2, -6), (side * (9 + 7 * k), 1), (side * (16 + 13 * k), 6 + k)], 5, 0.5, n: 5), 0.8);
        }

        foreach (var (x, y) in _tips)
        {
            Body(Circle(x, y, Random.Between(6, 13)), 0.3);
            Core(Circle(x + Random.Between(-4, 4), y + Random.Between(-4, 4), Random.Between(0.8, 1.9)), 0.95);
        }
    }

    private void Branch(Spot root, double angle, double length, double width, int depth)
    {
        Spot end = (root.X + Math.Cos(angle) * length, root.Y + Math.Sin(angle) * length);
        // The random bend moves only x; y stays exactly halfway between root and end.
        Spot middle = (root.X + Math.Cos(angle + Random.Between(-0.25, 0.25)) * length * 0.5, root.Y + Math.Sin(angle) * length * 0.5);
        // A limb tapers to 0.6 of its width and its children start at 0.58, so the joints fit: a
        // trunk of 14 ends at 8.4 and the next limbs start at 8.12.
        Add(depth < 2 ? HeroRole.Body : HeroRole.Core, Wisp([root, middle, end], width, width * 0.6, n: 4));
        // Ends the recursion; without it the calls would never stop.
        if (depth == 4)
        {
            _tips.Add(end);
            return;
        }

        foreach (int side in (int[])[-1, 1])
            Branch(end, angle + side * Random.Between(0.28, 0.62), length * Random.Between(0.68, 0.82), width * 0.58, depth + 1);
    }
}
