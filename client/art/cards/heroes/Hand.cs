/*
 * Draws the palm, lays five fingers over it, each with a bright streak, and ends with three
 * creases across the palm.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>An open hand.</summary>
internal sealed class Hand : Hero
{
    public override bool HasDirection => true;
    public override bool ComesInNumbers => true;

    /// <summary>
    /// Bones run from root to tip, and the roots lie inside the palm so that no gap opens. The last
    /// entry is the thumb.
    /// </summary>
    private static readonly (double Width, Spot[] Bones)[] Fingers =
    [
        (9, [(-13, -42), (-21, -62), (-22, -82)]),
        (10, [(-4, -46), (-7, -72), (-4, -98)]),
        (9.6, [(6, -46), (9, -72), (14, -94)]),
        (8.4, [(14, -40), (23, -58), (30, -76)]),
        (9, [(-15, -28), (-31, -40), (-40, -56)])
    ];

    protected override void Draw()
    {
        Body(Smooth((-17, -46), (-6, -50), (8, -49), (18, -42), (17, -24), (13, -8), (18, 12), (-18, 12), (-13, -8), (-19, -26)), 0.85);
        foreach (var (width, bones) in Fingers)
        {
            Body(Wisp(bones, width, 2.4, width * 1.04, n: 9), 0.95);
            // Shifted 1.4 to the right and much thinner, so it lights one side of the finger.
            Core(Wisp(Moved(1.4, 0, 1, bones), 1, 0.5, 3, n: 8), 0.85);
        }

        for (int k = 0; k < 3; k++)
            Line(Wisp([(-14 + k * 4, -32 + k * 7), (2, -36 + k * 8), (15, -30 + k * 7)], 0.4, 0.4, 1.4, n: 6), 0.7);
    }
}
