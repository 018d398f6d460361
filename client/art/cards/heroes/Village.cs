/*
 * Draws four longhouses of different sizes, each with a lit door and two windows, and then the
 * flame between them.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Longhouses around a fire.</summary>
internal sealed class Village : Hero
{
    public override bool IsSpirit => false;
    public override (double Up, double Size) Lift => (7, 1.1);

    protected override void Draw()
    {
        foreach (var (x, size) in ((double, double)[])[(-56, 14), (-17, 21), (27, 17), (62, 12)])
        {
            Shadow(Buildings.Longhouse(x, 0, size));
            // All openings scale with size and share one top edge. The extra 3 takes the door
            // below y = 0, whatever the size.
            Lamp(
                Box(x - size * 0.15, -size * 0.42, size * 0.3, size * 0.42 + 3) +
                Box(x - size * 0.5, -size * 0.42, size * 0.2, size * 0.22) + Box(x + size * 0.3, -size * 0.42, size * 0.2, size * 0.22));
        }

        Lamp(Smooth((0, 2), (-3.4, 0), (-3, -5), (0, -12), (2, -7), (3.6, -3)));
    }
}
