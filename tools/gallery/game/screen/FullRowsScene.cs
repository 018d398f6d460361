/*
 * Deals extra cards to the spirits of a freshly played game and shows their panels, one game for
 * each row. Page 0 has one panel in a row and page 1 has two.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Late in a game: from six to eleven cards in one row, alone and beside another spirit.</summary>
public sealed class FullRowsScene : GameScene
{
    private const float RowHeight = 262;
    private const int Fewest = 6, Rows = 4;

    public override string Name => "full-rows";

    /// <summary>One spirit, then two.</summary>
    public override int Pages => 2;

    protected override void Build(Node canvas)
    {
        for (int i = 0; i < Rows; i++)
        {
            var game = GalleryGame.Play(7, ["A", "B"], GalleryGame.TwoSpirits, turn: 1, StateType.FastPower);
            // Made into a list before any card is dealt, so that dealing does not change what is
            // still to be drawn.
            var cards = game.FindPowerCardControllers(_ => true).Select(card => card.Card).Reverse().ToList();
            var row = canvas.Box("Row", 0, i * RowHeight, 1920, RowHeight - 12);
            row.Add<Mask>();

            for (int place = 0; place <= Page; place++)
            {
                var spirit = game.SpiritControllers[place];
                // The rest of the row's cards go into play. For the first spirit of row 3 that is
                // (3 + 6) / 2 = 4 in hand and 9 - 4 = 5 in play, less what it already holds.
                int inHand = (i + Fewest) / 2 + place;
                spirit.Hand.Location.AddCards(cards.Skip(8 * i).Take(inHand - spirit.Hand.NumberOfCards));
                spirit.PlayArea.Location.AddCards(cards.Skip(8 * i + inHand).Take(Fewest + i + place - inHand - spirit.PlayArea.NumberOfCards));
                SpiritPanelTemplate.Create(row, place, Page + 1).Configure(spirit, null);
            }
        }
    }
}
