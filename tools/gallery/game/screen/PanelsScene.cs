/*
 * Draws four rows, with one panel in the first and four in the last, all from the spirits and
 * cards of one gallery game. Each panel gets its cards before it is configured, and highlights are
 * set last.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The panels of one to four spirits.</summary>
public sealed class PanelsScene : GameScene
{
    private const float RowHeight = 270;

    public override string Name => "panels";

    protected override void Build(Node canvas)
    {
        var all = new GalleryCards();
        var spirits = AllSpirits.Create(all.Game);
        var cards = all.Game.FindPowerCardControllers(_ => true).Select(card => card.Card).ToList();

        for (int count = 1; count <= 4; count++)
        {
            var row = canvas.Box("Row", 0, (count - 1) * RowHeight, 1920, RowHeight - 10);
            row.Add<Mask>();

            for (int i = 0; i < count; i++)
            {
                // The rows before this one have used count * (count - 1) / 2 spirits: row 3 starts
                // at 3, row 4 at 6. The ten panels thus ask for indices 0 to 9, and the remainder
                // wraps them when there are fewer spirits.
                var spirit = spirits[(count * (count - 1) / 2 + i) % spirits.Count];
                spirit.Hand.Location.AddCards(cards.Skip(count + i).Take(3 + i));
                spirit.PlayArea.Location.AddCards(cards.Take(i));
                var panel = SpiritPanelTemplate.Create(row, i, count);
                panel.Configure(spirit, null);
                panel.SetHighlighted(i == 1, SpiritView.CanDropHighlightIndex);
                panel.DiscardView!.SetHighlighted(i == 0, LocationView.CanClickHighlightIndex);
            }
        }
    }
}
