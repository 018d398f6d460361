/*
 * Builds a column of eight small ants and one large ant over it from a single set of points. Draw
 * picks places and sizes, Ant moves and scales the points with Moved, and Details adds light to
 * the large one only. The points have the ground at y = 0 and the head at negative x.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>One soldier ant, the column behind and before it, all to the left.</summary>
internal sealed class Ants : Hero
{
    public override (double Up, double Size) Lift => (12, 1.05);
    public override bool HasDirection => true;

    /// <summary>
    /// Each leg runs from body over knee to foot; the order matters because Ant gives the start the
    /// greater width.
    /// </summary>
    private static readonly Spot[][] Legs =
    [
        [(-18, -26), (-34, -42), (-46, 0)], [(-12, -25), (-16, -44), (-18, 0)], [(-4, -26), (14, -44), (22, 0)],
        [(-16, -26), (-42, -34), (-62, -2)], [(-6, -26), (4, -36), (2, 0)], [(-2, -27), (28, -40), (46, 0)]
    ];

    private static readonly Spot[][] Parts =
    [
        [(-2, -32), (14, -47), (42, -50), (62, -38), (66, -28), (52, -20), (26, -19), (6, -24)],
        [(-26, -31), (-14, -38), (0, -34), (4, -28), (-6, -22), (-22, -23)],
        [(-58, -30), (-52, -42), (-38, -45), (-26, -37), (-26, -28), (-38, -21), (-52, -22)]
    ];

    private static readonly Spot[][] Feelers = [[(-48, -42), (-56, -62), (-74, -64)], [(-42, -44), (-46, -66), (-60, -74)]];

    /// <summary>
    /// These trace the upper edges of Parts, so a changed outline needs its rim changed too.
    /// </summary>
    private static readonly Spot[][] Rims =
        [[(2, -35), (16, -47), (42, -50), (61, -39)], [(-24, -32), (-14, -38), (-1, -34)], [(-57, -32), (-51, -42), (-38, -45), (-28, -38)]];

    protected override void Draw()
    {
        // Here x runs from -112 to 105, y alternates between 4 and 1, and the sizes cycle through
        // 0.2, 0.23 and 0.26.
        for (int k = 0; k < 8; k++)
            Ant(-112 + k * 31, 4 - k % 2 * 3, 0.2 + 0.03 * (k % 3), 0.95);
        Ant(4, -22, 1.12, 1, isLarge: true);
    }

    private void Ant(double x, double y, double size, double opacity, bool isLarge = false)
    {
        foreach (var leg in Legs)
            Shadow(Wisp(Moved(x, y, size, leg), 3.4 * size, 1.2 * size, n: 8), opacity);
        foreach (var part in Parts)
            Shadow(Smooth(Moved(x, y, size, part)), opacity);
        if (isLarge)
            Details(x, y, size);
        foreach (var feeler in Feelers)
            Shadow(Wisp(Moved(x, y, size, feeler), 2.2 * size, 0.8 * size, n: 8), opacity);
    }

    private void Details(double x, double y, double size)
    {
        Spot[] T(params Spot[] points) => Moved(x, y, size, points);
        foreach (var rim in Rims)
            Core(Wisp(T(rim), 0.6, 0.4, 2.4, n: 12), 0.95);
        // The second number pulls both ends in where the body is less high: at 18 the band runs
        // from -47 to -22, at 31 from -49 to -20.
        foreach (var (a, b) in ((double, double)[])[(18, 2), (31, 0), (44, 1)])
            Body(Wisp(T((a, -49 + b), (a + 5, -36), (a - 1, -20 - b)), 0.5, 0.5, 3.4, n: 8), 0.85);
        var eye = T((-46, -34))[0];
        Core(Lens(eye.X, eye.Y, 7, 3.4));
        Shadow(Wisp(T((-54, -27), (-66, -26), (-71, -18), (-64, -15)), 5, 0.6, n: 8) + Wisp(T((-50, -24), (-58, -18), (-64, -10)), 4, 0.6, n: 8));
    }
}
