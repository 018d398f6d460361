/*
 * Shows the growth lines of each spirit in a grid of three columns, the first six at the width for
 * three spirits and the rest at the width for four. The first six appear once more below, in four
 * columns at the narrower width, so that both widths can be compared.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>How each spirit grows, in the panels of three spirits and of four.</summary>
public sealed class NarrowGrowthScene : GameScene
{
    private static readonly Vector2 Three = new(616, 157), Four = new(456, 157);

    public override string Name => "growth-narrow";

    protected override void Build(Node canvas)
    {
        var spirits = AllSpirits.Create(new GalleryCards().Game);

        for (int i = 0; i < spirits.Count; i++)
        {
            Show(canvas, spirits[i], new(i % 3 * 640 + 8, i / 3 * 170 + 4), i < 6 ? Three : Four);

            // Spirit 5 lands in column 1 of row 1, at x = 476 + 8 = 484 and y = 170 + 690 = 860.
            if (i < 6)
                Show(canvas, spirits[i], new(i % 4 * 476 + 8, i / 4 * 170 + 690), Four);
        }
    }

    private static void Show(Node canvas, SpiritController spirit, Vector2 place, Vector2 size)
    {
        const float inset = 10;
        var panel = GrowthTemplates.CreateLines(canvas, place.X, place.Y, size.X, size.Y);
        panel.Groups.Node.Rect!.Fill(inset);
        panel.Configure(spirit);
    }
}
