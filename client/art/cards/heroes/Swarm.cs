/*
 * Draws fifteen small wasps in an oval ring and then a large one in the middle, all with the same
 * Wasp method. Wasp knows only local coordinates and sends every outline through the place
 * function it is given, which sets position, size and turn. The large wasp also passes Veins as a
 * callback and gets eyes and a collar from Draw.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>One large wasp seen from above, its swarm in a ring.</summary>
internal sealed class Swarm : Hero
{
    public override (double Up, double Size) Lift => (8, 1.12);

    /// <summary>
    /// Width is half the stripe: it reaches from -Width to Width, so 8.4 makes 16.8 across.
    /// </summary>
    private static readonly (double Y, double Width)[] Stripes = [(9, 8.4), (18, 10.6), (27, 9.6), (36, 6.4)];

    protected override void Draw()
    {
        for (int k = 0; k < 15; k++)
        {
            // The steps are 0.42 radians and two neighbours can close in by at most 0.28, so their
            // angles never change order.
            double angle = k * Math.Tau / 15 + Random.Between(-0.14, 0.14);
            double x = Math.Cos(angle) * Random.Between(76, 100), y = -54 + Math.Sin(angle) * Random.Between(38, 54);
            double size = Random.Between(0.13, 0.23), turn = angle + Math.PI + 0.5;
            // The random values are drawn before the lambda because Wasp calls it once per
            // outline; drawn inside it, they would scatter the parts of one wasp.
            Wasp(points => Turned(x, y, size, turn, points), HeroRole.Body, 0.95);
        }

        Spot[] Large(params Spot[] points) => Turned(0, -56, 1.02, 0.42, points);
        Wasp(Large, HeroRole.Line, 1, Veins);
        var eyes = Large((-4, -22), (4, -22));
        // Only the centres of the eyes went through Large; the lenses keep their own size and
        // direction.
        Core(Lens(eyes[0].X, eyes[0].Y, 4, 3) + Lens(eyes[1].X, eyes[1].Y, 4, 3));
        Body(Wisp(Large((-5, -9), (0, -12), (5, -9)), 0.6, 0.6, 2.4, n: 6), 0.9);
    }

    private void Wasp(Func<Spot[], Spot[]> place, HeroRole wings, double opacity, Action<Func<Spot[], Spot[]>>? drawDetails = null)
    {
        foreach (int side in Sides)
        {
            Add(wings, Smooth(place(At(side, (3, -8), (22, -30), (46, -38), (54, -28), (34, -12), (8, -3)))), 0.5 * opacity);
            Add(wings, Smooth(place(At(side, (4, -3), (22, -6), (40, 3), (38, 12), (16, 8)))), 0.36 * opacity);
        }

        // Comes after the wings and before the body shapes, so the legs and feelers start beneath
        // them. The small wasps pass nothing here and have no such details.
        drawDetails?.Invoke(place);
        Shadow(Smooth(place([(0, 2), (8, 8), (11, 21), (7, 36), (0, 50), (-7, 36), (-11, 21), (-8, 8)])), opacity);
        // Each stripe sags by 3 in the middle, and its lower edge is slightly narrower than the
        // upper one.
        foreach (var (y, w) in Stripes)
            Core(Poly(place([(-w, y), (0, y + 3), (w, y), (w * 0.94, y + 4), (0, y + 7.4), (-w * 0.94, y + 4)])), opacity);
        Shadow(Smooth(place([(0, -16), (8, -10), (7, 2), (0, 6), (-7, 2), (-8, -10)])), opacity);
        Shadow(Smooth(place([(0, -28), (7, -23), (6, -16), (0, -14), (-6, -16), (-7, -23)])), opacity);
    }

    /// Veins in the wings, legs and feelers.
    private void Veins(Func<Spot[], Spot[]> place)
    {
        foreach (int side in Sides)
        {
            Core(Wisp(place(At(side, (5, -8), (26, -27), (50, -34))), 1.2, 0.4, n: 8), 0.9);
            Core(Wisp(place(At(side, (6, -6), (28, -15), (48, -26))), 0.9, 0.3, n: 8), 0.6);
            Core(Wisp(place(At(side, (5, -2), (22, 1), (38, 8))), 0.9, 0.3, n: 8), 0.6);
            Shadow(
                Wisp(place(At(side, (5, 2), (17, 14), (15, 28))), 2.2, 0.6, n: 7) + Wisp(place(At(side, (5, -8), (17, -18), (20, -32))), 2.2, 0.6, n: 7) +
                Wisp(place(At(side, (2, -25), (8, -36), (17, -40))), 1.5, 0.5, n: 6));
        }
    }
}
