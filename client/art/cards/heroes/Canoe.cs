/*
 * Builds a canoe from fixed outlines without random numbers: hull, mast, the sail over the mast,
 * two figures and a lamp.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A sailing canoe of the Zezir.</summary>
internal sealed class Canoe : Hero
{
    public override bool IsSpirit => false;
    public override bool HasDirection => true;
    public override bool ComesInNumbers => true;

    protected override void Draw()
    {
        Shadow(Drawn("M-58 -12C-44 -2 40 -2 60 -14C54 4 40 8 0 8C-40 8 -52 4 -58 -12Z"));
        Shadow(Wisp([(-4, -4), (0, -50), (8, -98)], 2.6, 1.6, n: 5));
        Sail(Drawn("M-6 -10C-34 -40 -38 -76 -22 -104C-8 -84 14 -84 38 -92C36 -58 22 -28 -6 -10Z"));
        // As a lamp part this strip glows too, and at full strength despite the 0.8, because
        // PaintGlow sets the opacity to 1.
        Lamp(Drawn("M-8 -14C-24 -40 -27 -66 -20 -90L-17 -88C-22 -64 -19 -42 -5 -17Z"), 0.8);
        Shadow(Wisp([(-34, -6), (-34, -24)], 7, 5, n: 3) + Circle(-34, -29, 4.4) + Wisp([(34, -6), (34, -24)], 7, 5, n: 3) + Circle(34, -29, 4.4));
        Lamp(Circle(54, -20, 3));
    }
}
