/*
 * Builds small silhouettes from the strokes of Pen and returns each as one Shape, so that a caller
 * can join them to a ridge. In all three, (x, y) is the foot on the edge and y runs down, so the
 * stem starts 3 or 4 units lower to leave no gap above sloping ground.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Plants that stand on the edge of a layer of land and belong to its outline.</summary>
internal static class Plants
{
    public static Shape Palm(double x, double y, double height, SceneRandom random)
    {
        Spot top = (x + random.Between(-0.25, 0.25) * height, y - height);
        var palm = Wisp([(x, y + 3), (x + (top.X - x) * 0.25, y - height * 0.5), top], height * 0.07, height * 0.03, n: 5);
        for (int k = 0; k < 7; k++)
        {
            // The fan opens over half a circle: k = 0 points left, k = 3 straight up, k = 6 right,
            // each turned by up to 0.1.
            double angle = -Math.PI / 2 + (k - 3) * 0.52 + random.Between(-0.1, 0.1), length = height * random.Between(0.38, 0.5);
            double cos = Math.Cos(angle), sin = Math.Sin(angle);
            Spot middle = (top.X + cos * length * 0.55, top.Y + sin * length * 0.5 - height * 0.03);
            // The added 0.14 of the height pulls the tips down, so the outermost fronds hang below
            // the crown.
            Spot end = (top.X + cos * length, top.Y + sin * length * 0.55 + height * 0.14);
            palm += Wisp([top, middle, end], height * 0.015, 0.3, height * 0.085, n: 5);
        }

        return palm;
    }

    /// <summary>A tree with a flat top.</summary>
    public static Shape Parasol(double x, double y, double height, SceneRandom random)
    {
        var tree = Wisp([(x, y + 3), (x + random.Between(-2, 2), y - height * 0.5), (x, y - height)], height * 0.08, height * 0.035, n: 4);
        // Three lenses, narrower towards the top: 0.95, 0.75 and 0.55 of the height.
        for (int k = 0; k < 3; k++)
            tree += Lens(x + random.Between(-0.16, 0.16) * height, y - height * (0.82 + 0.11 * k), height * (0.95 - 0.2 * k), height * 0.17);
        return tree;
    }

    public static Shape Reed(double x, double y, double height, SceneRandom random)
    {
        Spot end = (x + random.Between(-0.3, 0.3) * height, y - height);
        var reed = Wisp([(x, y + 4), (x + (end.X - x) * 0.3, y - height * 0.5), end], 1.7, 0.5, n: 4);
        // Some reeds get a head, a second stroke up to 4 wide over the upper part of the stem.
        if (random.Next() < 0.45)
            reed += Wisp([(x + (end.X - x) * 0.62, y - height * 0.72), end], 1.4, 1.4, 4, n: 4);
        return reed;
    }
}
