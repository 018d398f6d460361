/*
 * Lays down a wide puff shape, a brighter one on top, then two closed eyes and fifteen streaks of
 * rain whose length is random.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A cloud with closed eyes that rains.</summary>
internal sealed class Cloud : Hero
{
    protected override void Draw()
    {
        Body(Puffs((-44, -70, 20), (-20, -84, 26), (10, -90, 30), (38, -76, 24), (58, -66, 15), (0, -68, 24), (-28, -66, 20), (26, -64, 20)), 0.95);
        Core(Puffs((-22, -90, 17), (8, -98, 20), (36, -84, 14)), 0.55);
        Dark(Lens(-8, -74, 13, 4) + Lens(18, -74, 13, 4), 0.8);
        for (int k = 0; k < 15; k++)
        {
            double x = -54 + k * 8, length = Random.Between(18, 44);
            Line(Wisp([(x, -44), (x - 5, -44 + length * 0.5), (x - 10, -44 + length)], 2.2, 0.4, n: 4), 0.85);
        }
    }

    /// <summary>
    /// Joins the circles into one shape, so a single opacity covers the whole cloud; an empty list
    /// gives Nothing.
    /// </summary>
    private static Shape Puffs(params (double X, double Y, double Radius)[] puffs) => puffs.Aggregate(Nothing, (all, p) => all + Circle(p.X, p.Y, p.Radius));
}
