/*
 * Lays out the whole stock of AllCards over as many pages as it needs. The list of pages is built
 * once, on the first question for Pages or the first Build, and then shared by all pages. Build
 * takes the faces of its page and sets them in rows from left to right, starting a new row when
 * the next card would not fit.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;
using static Quillmarsh.Emberveil.View.CardViewFactory;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Every card of the game, page by page: for whoever changes a face or a text.</summary>
public sealed class AllCardsScene : CardScene
{
    private const float Scale = 0.74f, Gap = 10, SmallGap = 26;

    /// <summary>
    /// Each kind is cut into pages by itself, so large and small faces never share a page. The row
    /// break in Build relies on that.
    /// </summary>
    private static readonly Lazy<List<(CardController Card, CardViewType Face)[]>> _pages = new(() =>
    [
        .. Faces(AllCards.Powers, CardViewType.FullCardFront).Chunk(10),
        .. Faces([.. AllCards.Fear, .. AllCards.Invaders, .. AllCards.TerrorLevels], CardViewType.FullCardFront)
            .Concat(Faces(AllCards.Blight, CardViewType.FullCardFront, CardViewType.FullCardBack)).Chunk(10),
        .. Faces(AllCards.Modifiers, CardViewType.FullCardFront, CardViewType.FullCardBack).Chunk(4),
        .. Faces(AllCards.Powers, CardViewType.SmallCardFront).Chunk(90),
    ]);

    public override string Name => "all";
    public override int Pages => _pages.Value.Count;

    protected override void Build(Node canvas)
    {
        float left = Gap, top = Gap;

        foreach (var (card, face) in _pages.Value[Page])
        {
            bool isSmall = face == CardViewType.SmallCardFront;
            var (scale, gap) = isSmall ? (1, SmallGap) : (Scale, Gap);
            // The rectangle keeps its unscaled size, so the room a card takes on the screen is
            // that size times the scale.
            var size = Show(canvas, card, face, left, top, scale).Rect!.Size * scale;
            left += size.X + gap;

            // Asks whether another card as wide as this one would cross the right edge at 1920.
            // Small cards get a double gap between rows, 52 instead of 26.
            if (left + size.X > 1920)
                (left, top) = (Gap, top + size.Y + (isSmall ? 2 : 1) * gap);
        }
    }

    /// <summary>
    /// Goes card by card and then face by face, so the back of a card follows its front directly.
    /// </summary>
    private static IEnumerable<(CardController, CardViewType)> Faces(IEnumerable<CardController> cards, params CardViewType[] faces) =>
        cards.SelectMany(card => faces.Select(face => (card, face)));
}
