/*
 * Draws three fish over five lines of water; One describes a fish in its own frame, head near x =
 * -46 and tail near 62, and its helpers T and Dot carry those points to the card.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Leaping fish, heads to the left.</summary>
internal sealed class Fish : Hero
{
    public override (double Up, double Size) Lift => (6, 1.05);
    public override bool HasDirection => true;

    private static readonly (double X, double Y, double Size, double Angle)[] Shoal = [(-8, -72, 1.2, 0.42), (66, -40, 0.62, 0.95), (-78, -30, 0.62, -0.75)];

    protected override void Draw()
    {
        foreach (var (x, y, size, angle) in Shoal)
            One(x, y, size, angle);
        // The lines get shorter as they go down: k = 0 spans -92 to 92, k = 4 spans -60 to 68.
        for (int k = 0; k < 5; k++)
            Line(Wisp([(-92 + k * 8, 2 + k * 3), (0, -3 + k * 3), (92 - k * 6, 3 + k * 3)], 0.3, 0.3, 2, n: 8), 0.5);
    }

    private void One(double x, double y, double size, double angle)
    {
        Spot[] T(params Spot[] points) => Turned(x, y, size, angle, points);
        // Turns the centre alone, since a circle looks the same at any angle.
        Shape Dot(double along, double across, double radius)
        {
            var spot = T((along, across))[0];
            return Circle(spot.X, spot.Y, radius * size);
        }

        Body(Smooth(T((-46, 2), (-34, -9), (-12, -16), (12, -13), (32, -4), (46, -3), (62, -16), (57, 0), (64, 16), (46, 6), (30, 8), (8, 14), (-16, 13), (-36, 9))), 0.95);
        Body(Smooth(T((-12, -15), (0, -27), (16, -22), (14, -12))), 0.8);
        Body(Smooth(T((-10, 12), (0, 24), (10, 21), (8, 12))), 0.7);
        Core(Smooth(T((-45, 3), (-30, 5), (0, 6), (30, 4), (8, 13), (-16, 12), (-36, 8))), 0.75);
        Dark(Dot(-33, -2, 2.4), 0.9);
        // Widths don't pass through T, so the middle one takes size by hand.
        Line(Wisp(T((-22, -10), (-18, -1), (-22, 9)), 0.4, 0.4, 1.8 * size, n: 6), 0.8);
        for (int j = 0; j < 5; j++)
            Dark(Dot(-8 + j * 9, -5 + j % 2 * 4, 1.7), 0.3);
        var tail = T((62, 4))[0];
        // The box follows the turned tail but keeps its own size, so small fish splash as widely
        // as the big one.
        Sparks(9, tail.X - 14, tail.X + 22, tail.Y - 10, tail.Y + 26, 0.8, 2.8, 0.9);
    }
}
