using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One card at full size for a moment: events use it to show what has been drawn or turned.</summary>
public class TemporaryFullCardPanel : Component
{
    public float CardScale = 0.95f;

    private CardView? _cardView;

    public CardView ShowSingleFullCard(CardController card, bool front, bool hideDuringLoading, Action<CardView>? loadedCallback = null)
    {
        HideCard();
        Node.SetActive(true);
        var type = front ? CardViewFactory.CardViewType.FullCardFront : CardViewFactory.CardViewType.FullCardBack;
        _cardView = CardViewFactory.CreateCardView(card, type, Node, loadedCallback)!;
        _cardView.Node.LocalScale = new(CardScale);
        return _cardView;
    }

    public void HideCard()
    {
        _cardView?.Node.Destroy();
        _cardView = null;
    }
}
