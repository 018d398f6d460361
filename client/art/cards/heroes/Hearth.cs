/*
 * Sets two longhouses with lit openings at the sides, hangs lamps on a rope between two poles, and
 * lights a fire in the middle behind a row of rounded lumps.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;
using Spot = (double X, double Y);

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>The fire between the longhouses; lamps on lines above it.</summary>
internal sealed class Hearth : Hero
{
    public override bool IsSpirit => false;
    public override (double Up, double Size) Lift => (8, 1.16);

    /// <summary>
    /// The ends must stay near the pole tops at (-31, -76) and (31, -76).
    /// </summary>
    private static readonly Spot[] Rope = [(-31, -74), (-16, -60), (0, -55), (16, -60), (31, -74)];

    protected override void Draw()
    {
        Shadow(Buildings.Longhouse(-66, 2, 23));
        Shadow(Buildings.Longhouse(66, 2, 23));
        Lamp(Box(-70, -8, 8, 14) + Box(62, -8, 8, 14), 0.9);
        foreach (int side in (int[])[-1, 1])
            Shadow(Wisp(At(side, (32, 10), (33, -34), (31, -76)), 3, 2, n: 5));
        Shadow(Wisp(Rope, 0.9, 0.9, n: 16));
        // The slice drops the first and last samples, where the rope meets the poles.
        foreach (var (x, y) in Sample(Rope, 6)[1..^1])
        {
            Shadow(Box(x - 2.5, y + 1, 5, 2));
            Lamp(Smooth((x - 3, y + 3), (x + 3, y + 3), (x + 3.8, y + 7), (x + 2.4, y + 11), (x - 2.4, y + 11), (x - 3.8, y + 7)));
        }

        Lamp(Drawn("M0 4C-14 4 -18 -5 -15 -15C-13 -22 -7 -24 -8 -35C-2 -32 1 -27 1 -22C5 -26 6 -31 4 -38C13 -32 17 -24 15 -16C18 -8 13 4 0 4Z"));
        // Drawn after the fire to cover its foot: the lumps reach from 9 up to 1.5, the flame down
        // to 4.
        foreach (var (x, w) in ((double, double)[])[(-19, 9), (-9, 10), (2, 10), (13, 9), (21, 7)])
            Shadow(Smooth((x - w / 2, 9), (x - w * 0.4, 3), (x, 1.5), (x + w * 0.4, 3), (x + w / 2, 9)));
    }
}
