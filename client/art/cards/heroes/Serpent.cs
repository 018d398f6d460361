/*
 * Draws a serpent along one list of points: body, highlight and scales all follow Coils. Head,
 * eye, tongue and horns have fixed coordinates around its last point, so moving that end means
 * moving them too.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A serpent that rises in loops.</summary>
internal sealed class Serpent : Hero
{
    public override bool HasDirection => true;
    public override bool ComesInNumbers => true;

    /// <summary>
    /// Ordered from the tail to the neck, whose last point lies inside the head outline.
    /// </summary>
    private static readonly Spot[] Coils =
        [(-46, 6), (-40, -16), (-14, -18), (10, -8), (34, -16), (36, -40), (8, -48), (-18, -54), (-20, -78), (0, -90), (16, -84)];

    protected override void Draw()
    {
        Body(Wisp(Coils, 3, 9, 17, n: 34), 0.95);
        Line(Wisp(Coils, 0.5, 2, 4, n: 30), 0.9);
        var scales = Sample(Coils, 40);
        // Skips both ends of the body. The radius swells along half a sine wave, from about 1.15
        // at k = 4 to 1.7 at k = 20.
        for (int k = 4; k < 36; k += 2)
            Dark(Circle(scales[k].X, scales[k].Y, 0.9 + 0.8 * Math.Sin(k / 40.0 * Math.PI)), 0.35);

        Core(Smooth((8, -94), (20, -95), (33, -86), (36, -81), (26, -77), (12, -78)));
        Dark(Lens(22, -87, 5, 1.6), 0.9);
        Core(Wisp([(35, -81), (42, -80), (47, -84)], 1.2, 0.3, n: 4), 0.9);
        Core(Wisp([(10, -93), (2, -102), (-8, -104)], 3, 0.4, n: 5), 0.9);
        Core(Wisp([(16, -95), (12, -105), (4, -110)], 3, 0.4, n: 5), 0.9);
    }
}
