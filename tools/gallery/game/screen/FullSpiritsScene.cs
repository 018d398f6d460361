/*
 * Shows two spirits on a page, each in its own column with the front above the back.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Stage;
using static Quillmarsh.Emberveil.View.CardViewFactory;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Both sides of every spirit's panel at full size.</summary>
public sealed class FullSpiritsScene : GameScene
{
    private const float Width = 900, Height = 600, Gap = 40;

    public override string Name => "full-spirits";

    /// <summary>Two spirits on each.</summary>
    public override int Pages => (Constants.AvailableSpiritIdentifiers.Count + 1) / 2;
    public override float Seconds => 0.1f;

    protected override void Build(Node canvas)
    {
        var spirits = AllSpirits.Create(new GalleryCards().Game);

        // With an odd number of spirits the last page has one: of 5, page 2 shows min(2, 5 - 4) =
        // 1.
        for (int i = 0; i < Math.Min(2, spirits.Count - Page * 2); i++)
        {
            Show(canvas, i, 0, CardViewType.FullCardFront);
            Show(canvas, i, 1, CardViewType.FullCardBack);
        }

        void Show(Node parent, int column, int row, CardViewType side)
        {
            var view = CreateSpiritView(spirits[Page * 2 + column], side, parent, fullCardPanel: null, showHand: false)!;
            const float scale = 0.88f;
            view.Node.LocalScale = new(scale);
            // The view shrinks about its centre, which moves its left edge in by 0.12 * 900 / 2 =
            // 54 and its top by 36. Both are taken off again, so the visible edge of column 0 is
            // at Gap.
            view.Rect!.Place(Gap + column * (Width + Gap) - (1 - scale) * Width / 2, 4 + row * (Height * scale + 8) - (1 - scale) * Height / 2, Width, Height);
        }
    }
}
