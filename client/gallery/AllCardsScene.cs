/*
 * Lays cards out in rows, one page for each drawing. The list of pages is made once, when Pages or
 * Build first asks for it, and Build shows the one that Page selects.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;
using static Quillmarsh.Emberveil.View.CardViewFactory;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Every card of the game, page by page: for whoever changes a face or a text.</summary>
public sealed class AllCardsScene : CardScene
{
    private const float Scale = 0.74f;

    /// <summary>
    /// Each group is cut by itself, so a page never mixes them: 25 powers would make pages of 10,
    /// 10 and 5.
    /// </summary>
    private static readonly Lazy<List<(CardController Card, CardViewType Face)[]>> _pages = new(() =>
    [
        .. Fronts(AllCards.Powers).Chunk(10),
        .. Fronts([.. AllCards.Fear, .. AllCards.Invaders, .. AllCards.TerrorLevels]).Concat(BothSides(AllCards.Blight)).Chunk(10),
        .. BothSides(AllCards.Modifiers).Chunk(4),
    ]);

    public override string Name => "all";
    public override int Pages => _pages.Value.Count;

    protected override void Build(Node canvas)
    {
        float left = 6, top = 6;

        foreach (var (card, face) in _pages.Value[Page])
        {
            var size = Show(canvas, card, face, left, top, Scale).Rect!.Size * Scale;
            left += size.X + 10;

            // The next card is taken to be as wide as this one. At a width of 300, the sixth
            // leaves left at 1866, and a new row begins.
            if (left + size.X > 1920)
                (left, top) = (6, top + size.Y + 10);
        }
    }

    private static IEnumerable<(CardController, CardViewType)> Fronts(IEnumerable<CardController> cards) => cards.Select(card => (card, CardViewType.FullCardFront));

    private static IEnumerable<(CardController, CardViewType)> BothSides(IEnumerable<CardController> cards) =>
        cards.SelectMany(card => new[] { (card, CardViewType.FullCardFront), (card, CardViewType.FullCardBack) });
}
