/*
 * Draws the shoulders and head as whole outlines, then adds ears, antlers, eyes and neck lines
 * once for each side. Antler is called from that loop and works on the same side.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A stag's head with antlers that rise like smoke.</summary>
internal sealed class Stag : Hero
{
    public override bool ComesInNumbers => true;

    protected override void Draw()
    {
        // This outline and the next one list both halves themselves, so a change to one point must
        // be repeated with the opposite x.
        Body(Smooth((0, -50), (7, -47), (9, -38), (16, -30), (26, -12), (30, 8), (0, 12), (-30, 8), (-26, -12), (-16, -30), (-9, -38), (-7, -47)), 0.75);
        Core(Smooth((0, -64), (6, -63), (9.5, -57), (7, -48), (4.6, -37), (3.6, -31), (0, -29), (-3.6, -31), (-4.6, -37), (-7, -48), (-9.5, -57), (-6, -63)));
        foreach (int side in Sides)
        {
            // Paired parts are written once, for positive x, and side carries them to the other
            // half.
            Core(Wisp(At(side, (7, -59), (14, -61), (20, -57)), 3, 0.5, 5, n: 6), 0.95);
            Antler(side);
            Dark(Lens(side * 5, -53, 3.4, 1.2), 0.8);
            Line(Wisp(At(side, (6, -38), (12, -20), (14, 6)), 1.2, 0.3, n: 6), 0.7);
            Line(Wisp(At(side, (2, -28), (4, -14), (4, 8)), 1, 0.3, n: 6), 0.6);
        }
    }

    /// <summary>
    /// The first stroke is the main beam. The other four are tines that start on or close to it,
    /// such as (22, -81) beside the beam's (23, -80), so a changed beam needs its tines moved
    /// along.
    /// </summary>
    private void Antler(int side)
    {
        Core(Wisp(At(side, (3, -63), (9, -74), (23, -80), (27, -94), (22, -106)), 3.4, 0.5, n: 12));
        Core(Wisp(At(side, (13, -77), (14, -87), (11, -96)), 2.4, 0.4, n: 6));
        Core(Wisp(At(side, (22, -81), (32, -82), (38, -92)), 2.4, 0.4, n: 6));
        Core(Wisp(At(side, (26, -92), (34, -96), (37, -104)), 2.4, 0.4, n: 6));
        Core(Wisp(At(side, (8, -71), (15, -70), (20, -71)), 2.4, 0.4, n: 6));
    }
}
