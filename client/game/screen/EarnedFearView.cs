namespace Quillmarsh.Emberveil.View;

/// <summary>
/// The pile of earned fear cards in the strip. A click on the open card means the pile, too, so that the card can be read in the window;
/// only the buttons by which it asks the spirits catch the pointer themselves.
/// </summary>
public sealed class EarnedFearView : LocationView
{
    public override void AddCardView(CardView view)
    {
        base.AddCardView(view);
        view.Node.LetPointerPass();
    }
}
