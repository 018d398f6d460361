/*
 * Builds a fire from one outline used four times, with a faint mirrored halo behind and two
 * brighter copies inside, then adds four loose tongues and random sparks.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A tall fire with sparks.</summary>
internal sealed class Flame : Hero
{
    public override bool ComesInNumbers => true;

    /// <summary>
    /// The last point repeats the first to close the shape; between them the list goes in groups of
    /// three, eight in all.
    /// </summary>
    private static readonly Spot[] Outline =
    [
        (0, 6), (-30, 6), (-40, -18), (-30, -40), (-24, -53), (-17, -58), (-20, -78), (-9, -72), (-5, -62), (-5, -54), (2, -68), (7, -88), (-3, -114),
        (21, -98), (27, -72), (21, -52), (27, -56), (29, -63), (28, -72), (40, -56), (43, -34), (36, -18), (30, 0), (14, 6), (0, 6)
    ];

    protected override void Draw()
    {
        Body(Curves(Moved(0, 0, 1.12, Outline, -1)), 0.32);
        Body(Curves(Outline), 0.9);
        Core(Curves(Moved(1, 1, 0.62, Outline, -1)), 0.55);
        Core(Curves(Moved(2, 3, 0.36, Outline)));
        Tongue(-1, -34, -52, 30);
        Tongue(1, 38, -58, 34);
        Tongue(-1, -24, -88, 22);
        Tongue(1, 18, -104, 26);
        Sparks(14, -44, 44, -128, -50, 0.5, 1.6, 0.9);
    }

    /// <summary>
    /// Bows toward side and ends slightly the other way: the last call climbs from (18, -104)
    /// through (22, -117) to (15, -130).
    /// </summary>
    private void Tongue(int side, double x, double y, double length) =>
        Body(Wisp([(x, y), (x + side * 4, y - length * 0.5), (x - side * 3, y - length)], 1, 0.3, 5, n: 6), 0.9);
}
