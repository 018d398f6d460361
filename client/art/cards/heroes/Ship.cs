/*
 * Draws a ship from a dark hull, two masts with a pair of sails each, and four small lamps. All
 * coordinates are fixed and share one space, so parts that touch must be moved together.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>A ship of the invaders under full sail.</summary>
internal sealed class Ship : Hero
{
    public override bool IsSpirit => false;
    public override bool HasDirection => true;
    public override bool ComesInNumbers => true;

    protected override void Draw()
    {
        Shadow(Drawn("M-52 -16L-40 -14L34 -14L54 -24Q48 2 30 6L-36 6Q-48 2 -52 -16Z"));
        // Both masts stand on the deck line at y = -14. The first spans x = -19 to -16.6, between
        // the sail edges at -21 and -15.
        Shadow(Drawn("M-19 -14v-74h2.4v74ZM13 -14v-82h2.6v82ZM52 -22l26 -13v2Z"));
        Sail(Bends((-21, -80), (-50, -62), (-46, -24), (-32, -30), (-21, -24)));
        Sail(Bends((-15, -80), (2, -62), (-2, -24), (-8, -28), (-15, -24)), 0.9);
        Sail(Bends((11, -90), (-12, -66), (-4, -20), (4, -28), (11, -24)), 0.95);
        Sail(Bends((17, -90), (46, -62), (42, -24), (30, -32), (17, -24)));
        Lamp(Circle(-48, -22, 2.4));
        Lamp(Circle(40, -8, 1.4));
        Lamp(Circle(20, -6, 1.4));
        Lamp(Circle(0, -6, 1.4));
    }
}
