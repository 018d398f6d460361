/*
 * Draws head, trunk and tail in light, a little too high, and then the same shapes as shadows in
 * their proper place, which leaves a bright rim along the upper edges. Legs join the shadows but
 * get no rim. Rosettes and eye must follow, or the shadow would cover them.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A stalking cat that looks to the left: rim, eye and rosettes are light.</summary>
internal sealed class Panther : Hero
{
    public override (double Up, double Size) Lift => (13, 1.14);
    public override bool HasDirection => true;

    /// <summary>
    /// Holds the whole outline of head and trunk, belly included, from the muzzle round to the
    /// throat.
    /// </summary>
    private static readonly Spot[] Back =
    [
        (-82, -31), (-80, -37), (-71, -43), (-66, -45), (-63, -54), (-56, -46), (-46, -44), (-34, -47), (-20, -57), (-6, -50), (12, -46), (30, -49),
        (46, -54), (60, -47), (64, -34), (52, -24), (30, -24), (8, -21), (-12, -20), (-30, -22), (-46, -28), (-60, -26), (-74, -25), (-81, -27)
    ];

    private static readonly Spot[] Tail = [(56, -46), (76, -36), (90, -18), (106, -14), (117, -24), (114, -34)];

    /// <summary>
    /// Each leg runs from inside the trunk to a paw at y = 1; the first two are the hind legs.
    /// </summary>
    private static readonly Spot[][] Legs =
    [
        [(54, -40), (40, -22), (52, -9), (41, 1)], [(56, -40), (70, -24), (76, -10), (66, 1)],
        [(-20, -42), (-30, -22), (-41, -8), (-54, 1)], [(-14, -42), (-4, -20), (-10, -7), (-21, 1)]
    ];

    private static readonly (double X, double Y, double Size)[] Rosettes =
    [
        (-22, -48, 1), (-8, -42, 1.1), (6, -39, 1), (19, -42, 1.1), (33, -44, 1), (47, -46, 1.1), (-15, -34, 0.9), (0, -31, 0.9), (14, -31, 0.8),
        (28, -34, 1), (42, -35, 1.1), (54, -37, 0.8), (-33, -38, 0.8), (-27, -28, 0.7), (46, -26, 0.7)
    ];

    protected override void Draw()
    {
        Body(Smooth(Moved(0, -2.2, 1, Back)));
        // Widths must match those of the shadow tail below, or the rim grows uneven.
        Body(Wisp(Moved(0, -2.2, 1, Tail), 8, 4, 6.5, n: 20), 0.9);
        var legs = Nothing;
        foreach (var leg in Legs)
            legs += Wisp(leg, 26, 6.5, 10, n: 14);
        Shadow(legs);
        Shadow(Wisp(Tail, 8, 4, 6.5, n: 20));
        Shadow(Smooth(Back));
        foreach (var (x, y, size) in Rosettes)
        {
            // This stroke bows up and the next one down, which leaves the middle of the rosette
            // dark.
            Body(Wisp([(x - 4.5 * size, y + 1), (x, y - 2.6 * size), (x + 4.5 * size, y + 0.6)], 0.5, 0.5, 2.2 * size, n: 6), 0.85);
            Body(Wisp([(x - 3 * size, y + 2.6 * size), (x + 0.6, y + 3.6 * size), (x + 3.4 * size, y + 2.2 * size)], 0.4, 0.4, 1.6 * size, n: 5), 0.6);
        }

        Core(Bends((-76, -36), (-72, -41), (-66, -39), (-70, -34), (-76, -36)));
        for (int k = 0; k < 3; k++)
            Line(Wisp([(-79, -29 + k), (-90, -28 + k * 3), (-98, -23 + k * 5)], 0.7, 0.15, n: 5), 0.8);
    }
}
