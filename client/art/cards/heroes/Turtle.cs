/*
 * Draws a turtle from back to front: head, legs and tail, shell, plates, then the trees. Head and
 * Shell are each used twice, first as a slightly displaced or enlarged bright shape and then as
 * the dark shape itself, which leaves a lit edge. Plate draws one plate of the shell.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>An old one with a grove on its back, looks to the left.</summary>
internal sealed class Turtle : Hero
{
    public override (double Up, double Size) Lift => (5, 1.1);
    public override bool HasDirection => true;

    private static readonly Spot[] Shell = [(-62, -18), (-56, -40), (-34, -60), (0, -68), (34, -60), (58, -40), (66, -18), (34, -10), (-30, -10)];
    private static readonly Spot[] Head = [(-54, -22), (-70, -30), (-80, -46), (-93, -52), (-105, -45), (-104, -34), (-91, -27), (-78, -12), (-56, -6)];

    private static readonly (double X, double Y, double Size)[] Plates = [(0, -42, 13), (-26, -36, 11), (26, -36, 11), (-45, -26, 8), (46, -26, 8), (-13, -22, 8), (13, -22, 8)];
    /// <summary>
    /// X and Y mark the foot of each tree and follow the upper edge of Shell, so a new shell
    /// outline needs new feet here.
    /// </summary>
    private static readonly (double X, double Y, double Height)[] Trees = [(-30, -60, 18), (-14, -66, 27), (4, -67, 34), (22, -64, 24), (38, -57, 15)];

    protected override void Draw()
    {
        Body(Smooth(Moved(0, -2.2, 1, Head)));
        Shadow(Smooth(Head));
        Shadow(Wisp([(-40, -20), (-54, -4), (-62, 10)], 26, 9, 17, n: 8) + Wisp([(40, -20), (52, -4), (58, 10)], 26, 9, 17, n: 8) + Wisp([(60, -22), (76, -16), (88, -6)], 10, 1, n: 6));
        Core(Lens(-94, -43, 8, 2.6));
        Line(Wisp([(-101, -33), (-92, -30), (-84, -24)], 0.4, 0.3, 1.4, n: 6), 0.7);
        // Enlarges the shell around y = -16, so the top grows most while the lower edge hardly
        // moves: -68 becomes -70.08, -18 becomes -18.08.
        Body(Smooth(Array.ConvertAll(Shell, p => (p.X * 1.03, (p.Y + 16) * 1.04 - 16))));
        Shadow(Smooth(Shell));
        foreach (var (x, y, size) in Plates)
            Plate(x, y, size);
        foreach (var (x, y, h) in Trees)
        {
            // The trunk starts 3 below the foot to sink into the shell. The crown is three circles
            // in proportion to h, so trees of any height keep their shape.
            Shadow(Wisp([(x, y + 3), (x + 1, y - h * 0.6)], 2.6, 1.4, n: 3) + Circle(x, y - h * 0.78, h * 0.34) + Circle(x - h * 0.26, y - h * 0.55, h * 0.26) + Circle(x + h * 0.28, y - h * 0.58, h * 0.27));
            Line(Lens(x - 1, y - h * 1.08, h * 0.5, 1.3), 0.8);
        }
    }

    /// Only the rim is drawn: the inner outline runs the other way round.
    private void Plate(double x, double y, double size)
    {
        // Six corners, 60 degrees apart, on a flattened circle: size 13 gives radii of 13.65 and
        // 10.14.
        Spot[] rim = [.. Enumerable.Range(0, 6).Select(k => On(k * Math.PI / 3, size * 1.05, size * 0.78, (x, y)))];
        var inner = Array.ConvertAll(rim, p => (x + (p.X - x) * 0.84, y + (p.Y - y) * 0.84));
        // Under a nonzero winding rule, opposite directions add up to 0 in the middle and leave it
        // empty; equal directions would add up to 2 and fill it.
        Array.Reverse(inner);
        Line(Poly(rim) + Poly(inner), 0.8);
        Core(Leaf(x, y + 3, -1.57, size * 0.6, size * 0.2), 0.8);
    }
}
