/*
 * Creates the view of a card and places it by its visible corner, whatever the scale, so that
 * scenes can reckon in screen positions.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;
using static Quillmarsh.Emberveil.View.CardViewFactory;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>For scenes that lay out cards.</summary>
public abstract class CardScene : GameScene
{
    /// <summary>By the card's upper left corner on the screen.</summary>
    protected static CardView Show(Node canvas, CardController card, CardViewType type, float left, float top, float scale = 1)
    {
        var view = CreateCardView(card, type, canvas) ?? throw new InvalidOperationException($"There is no face {type} of {card.Identifier}.");
        var size = view.Node.Rect!.Size;
        // Scaling works around the middle, so the rectangle is shifted to make up for it. At scale
        // 0.5 and left 100, a card 200 wide is placed at 50 and then seen from 100 to 200.
        view.Node.Rect.Place(left - size.X * (1 - scale) / 2, top - size.Y * (1 - scale) / 2, size.X, size.Y);
        view.Node.LocalScale = new(scale);
        return view;
    }
}
