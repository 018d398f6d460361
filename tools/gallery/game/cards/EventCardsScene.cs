/*
 * Shows the cards that aren't powers, taken from one set-up game. Ten large faces fill two rows of
 * five on the left, and two columns on the right hold the small front and back of eight cards,
 * among them the top of each power deck. The lists are sorted or come straight from the game with
 * its fixed seed, so that the same cards appear each time.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;
using static Quillmarsh.Emberveil.View.CardViewFactory;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Fear, invader, blight and terror-level cards with their backs, and the small forms of all.</summary>
public sealed class EventCardsScene : CardScene
{
    private const float Scale = 0.62f;

    public override string Name => "cards-events";

    protected override void Build(Node canvas)
    {
        var game = new GalleryCards().Game;
        // Keeps one card for each pair of stage and number of land types. Sorting first decides
        // which one: DistinctBy keeps the first it meets. At least three must remain, since the
        // small cards below use indexes 0 to 2.
        var invaders = game.CardControllers.OfType<InvaderCardController>().OrderBy(card => card.Identifier, StringComparer.Ordinal).DistinctBy(card => (card.Stage, card.LandTypes.Count)).ToList();
        var fear = game.FearDeck.FearCardControllers.ToList();
        // Sorted by level, because the faces below are picked by index; index 3 needs four cards.
        var terror = game.CardControllers.OfType<TerrorLevelCardController>().OrderBy(card => card.TerrorLevel).ToList();
        var blight = game.BlightCardController!;

        (CardController Card, CardViewType Type)[] faces =
        [
            (fear[0], CardViewType.FullCardFront), (fear[^1], CardViewType.FullCardFront),
            .. invaders.Take(3).Select(card => ((CardController)card, CardViewType.FullCardFront)),
            (blight, CardViewType.FullCardFront), (blight, CardViewType.FullCardBack),
            (terror[1], CardViewType.FullCardFront), (terror[3], CardViewType.FullCardFront), (invaders[0], CardViewType.FullCardBack),
        ];

        // The remainder gives the column and the quotient the row: face 7 lies at 20 + 2 * 326 =
        // 672 and 10 + 450 = 460.
        for (int i = 0; i < faces.Length; i++)
            Show(canvas, faces[i].Card, faces[i].Type, 20 + i % 5 * 326, 10 + i / 5 * 450, Scale);

        CardController[] smalls = [fear[0], invaders[0], invaders[1], invaders[2], blight, terror[1], game.MajorPowerDeck.TopCard!, game.MinorPowerDeck.TopCard!];

        // One row for each card, 128 apart, so the eighth starts at 906.
        for (int i = 0; i < smalls.Length; i++)
        {
            Show(canvas, smalls[i], CardViewType.SmallCardFront, 1660, 10 + i * 128);
            Show(canvas, smalls[i], CardViewType.SmallCardBack, 1790, 10 + i * 128);
        }
    }
}
