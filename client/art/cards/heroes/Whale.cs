/*
 * Draws a whale that faces left: body with tail, lighter belly, fin, eye, three throat lines and a
 * spout. Only the spout is random.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A whale of light.</summary>
internal sealed class Whale : Hero
{
    public override bool HasDirection => true;
    public override bool ComesInNumbers => true;

    protected override void Draw()
    {
        Body(Smooth(
            (-64, -44), (-52, -58), (-26, -66), (4, -62), (30, -50), (50, -44), (62, -52), (74, -66), (78, -58), (72, -46), (82, -36), (78, -30), (62, -36),
            (44, -34), (20, -28), (-14, -26), (-46, -30), (-62, -38)), 0.92);
        Core(Smooth((-62, -39), (-46, -36), (-20, -36), (6, -33), (-14, -27), (-46, -31)), 0.75);
        Body(Wisp([(-22, -32), (-16, -16), (-2, -6)], 9, 1, n: 6), 0.95);
        Core(Circle(-46, -44, 1.8));
        // The lines lie 1.6 apart at the front but only 1 apart at the back, so they draw
        // together.
        for (int k = 0; k < 3; k++)
            Line(Wisp([(-56 + k * 3, -36 + k * 1.6), (-36, -33 + k * 1.6), (-14 + k * 2, -31 + k)], 0.3, 0.3, 1, n: 5), 0.8);
        // Drops rise in even steps from y = -72 to -102; only their x and radius vary, which keeps
        // the spout a column.
        for (int k = 0; k < 6; k++)
            Core(Circle(-40 + Random.Between(-6, 10), -72 - k * 6, Random.Between(0.8, 2.4)), 0.8);
    }
}
