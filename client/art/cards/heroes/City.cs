/*
 * Draws seven houses as shadows, strews lit windows over each one as soon as it stands, and puts
 * the flag on last.
 */
using static Quillmarsh.Emberveil.View.CardArt.Pen;

namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>High houses with many windows, and a flag.</summary>
internal sealed class City : Hero
{
    public override bool IsSpirit => false;

    protected override void Draw()
    {
        foreach (var (x, width, height, roof) in ((double, double, double, double)[])
            [(-66, 18, 26, 12), (-48, 15, 44, 10), (-30, 26, 32, 16), (-4, 14, 62, 26), (12, 26, 38, 18), (38, 14, 52, 12), (52, 20, 28, 14)])
        {
            Shadow(Buildings.Gable(x, 8, width, height + 8, roof));
            // A height of 62 gives 5 rows and one of 26 gives 2, so low houses get few windows.
            for (int row = 0; row < (int)(height / 11); row++)
            {
                for (int column = 0; column < Math.Max(1, (int)(width / 8)); column++)
                {
                    if (Random.Next() < 0.62)
                        Lamp(Box(x + 3 + column * 7, -height + 7 + row * 10, 2.4, 4), 0.95);
                }
            }
        }

        // The pole centres on x = 3, the middle of the tallest house, which spans -4 to 10.
        Shadow(Poly((2.2, -87), (3.8, -87), (3.8, -99), (12.8, -95.6), (3.8, -92.2)));
    }
}
