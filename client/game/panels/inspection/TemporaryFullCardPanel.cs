using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One card at full size for a moment: events use it to show what has been drawn or turned.</summary>
public class TemporaryFullCardPanel : Component
{
    /// <summary>Above everything else that moves.</summary>
    public const int TurningSorting = 3;

    /// <summary>As small as a card in a pile.</summary>
    public const float ShrunkScale = 0.18f;

    /// <summary>The card is all there is to read: as large as the screen allows.</summary>
    public float CardScale = 1.25f;

    private CardView? _cardView;

    /// <param name="scale">None for <see cref="CardScale"/>.</param>
    public CardView ShowSingleFullCard(CardController card, bool front, bool hideDuringLoading, Action<CardView>? loadedCallback = null, float? scale = null)
    {
        float size = scale ?? CardScale;
        HideCard();
        Node.SetActive(true);
        var type = front ? CardViewFactory.CardViewType.FullCardFront : CardViewFactory.CardViewType.FullCardBack;
        _cardView = CardViewFactory.CreateCardView(card, type, Node, loadedCallback)!;
        _cardView.Node.LocalScale = new(size);

        if (hideDuringLoading)
            Start(_cardView.Emerge(size));
        else
            _cardView.Paint(size);
        return _cardView;
    }

    /// <summary>The small card comes to the middle and turns over, and the large one grows out of it. It still grows when this ends.</summary>
    /// <param name="smallView">Lies where the card comes from. It is gone afterwards.</param>
    /// <param name="fullView">The one that is shown here, unseen until now.</param>
    public Routine TurnOver(CardView smallView, CardView fullView)
    {
        float half = GameConstants.CardFlipDuration / 2, quarter = half / 2;
        float fullScale = fullView.Node.LocalScale.X;
        var target = fullView.Node.Position;
        smallView.Node.MoveToWorld(target, half).With(Ease.CubicIn);
        smallView.Node.ScaleTo(ShrunkScale * fullView.Rect!.Size.X / smallView.Rect!.Size.X, half).With(Ease.CubicIn);
        smallView.Node.TurnToEuler(new(0, -90, 0), quarter).With(Ease.CubicIn);
        EffectsHelper.PlayEffect(GameConstants.EffectCardReveal);
        yield return Wait.Seconds(quarter);
        yield return Wait.Until(() => fullView.Node.IsDestroyed || fullView.IsPainted);

        // Another game has come onto the screen.
        if (fullView.Node.IsDestroyed)
            yield break;

        fullView.Fade(1, 0);
        fullView.Node.Position = smallView.Node.Position * 1.05f;
        fullView.Node.LocalScale = new(ShrunkScale);
        fullView.Node.LocalEuler = new(0, 90, 0);
        fullView.SetInFront(true, TurningSorting);
        smallView.Node.Destroy();
        fullView.Node.ScaleTo(fullScale, half);
        fullView.Node.MoveToWorld(target, half).With(Ease.CubicOut);
        fullView.Node.TurnToEuler(Vector3.Zero, half).With(Ease.CubicOut);
    }

    /// <summary>The large card shrinks into its place beside the strip.</summary>
    public Routine PutBack(CardView fullView, Vector3 place)
    {
        float flip = GameConstants.CardFlipDuration, half = flip / 2;
        fullView.Node.MoveToWorld(place, flip);
        fullView.Node.ScaleTo(ShrunkScale, flip).With(Ease.Linear);
        yield return Wait.Seconds(half);

        fullView.Fade(0, half);
        yield return Wait.Seconds(half);

        HideCard();
    }

    /// <summary>With everything else that was on its way to here or from here.</summary>
    public void HideCard()
    {
        _cardView = null;
        Node.DestroyAllChildren();
        Node.SetActive(false);
    }
}
