/*
 * Lays out eight power cards in two rows of four, from the game of GalleryCards.
 */
using Quillmarsh.Stage;
using static Quillmarsh.Emberveil.View.CardViewFactory;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Power cards with much and with little on them.</summary>
public sealed class PowerCardsScene : CardScene
{
    public override string Name => "cards-powers";

    protected override void Build(Node canvas)
    {
        var all = new GalleryCards();
        // Called for what it does to the game: this card lies in the hand with the elements for
        // its threshold, while the others are shown as they are.
        all.Draw("CleansingFloods");
        string[] cards = ["VengeanceOfTheDead", "InfiniteVitality", "CleansingFloods", "WindsOfRustAndAtrophy", "CallToTend", "NaturesResilience", "FlashFloods", "BoonOfVigor"];

        // Card 5 lies in the second column and row, at 20 + 475 = 495 and 10 + 530 = 540.
        for (int i = 0; i < cards.Length; i++)
            Show(canvas, all[cards[i]], CardViewType.FullCardFront, 20 + i % 4 * 475, 10 + i / 4 * 530, 0.74f);
    }
}
