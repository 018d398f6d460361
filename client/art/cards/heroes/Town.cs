/*
 * Draws five gabled houses with two lit windows each, a dark block above the fourth roof, and a
 * palisade of fifteen pointed pales in front.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>Gabled houses behind a palisade.</summary>
internal sealed class Town : Hero
{
    public override bool IsSpirit => false;
    public override (double Up, double Size) Lift => (5, 1.12);

    protected override void Draw()
    {
        foreach (var (x, width, height, roof) in ((double, double, double, double)[])[(-62, 20, 17, 13), (-38, 25, 24, 17), (-9, 20, 18, 14), (15, 28, 27, 19), (46, 20, 16, 13)])
        {
            // The foot is at y = 8, so 8 is added to keep height measured from y = 0, as for the
            // windows below.
            Shadow(Buildings.Gable(x, 8, width, height + 8, roof));
            for (int k = 0; k < 2; k++)
                Lamp(Box(x + width * 0.25 + k * width * 0.32, -height * 0.62, 3, 4.6), 0.95);
        }

        Shadow(Poly((26, -40), (26, -52), (31, -52), (31, -38)));
        for (int k = 0; k < 15; k++)
        {
            // Pales are 5.2 wide and 10.4 apart, so gaps and pales are equally wide.
            double x = -76 + k * 10.4;
            Shadow(Poly((x, 10), (x, -4), (x + 2.6, -8), (x + 5.2, -4), (x + 5.2, 10)));
        }
    }
}
