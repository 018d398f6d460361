using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Turning a card over.
public partial class LocationView
{
    private const float FlipZoom = 1.8f;

    /// <summary>Of the zoom, while only the edge of the card is seen.</summary>
    private const float FlipZoomHalfway = 0.9f;
    private const float FlipDimming = 0.5f;

    /// <summary>A card that everybody waits for turns over in the open, beside its place.</summary>
    public bool IsPresentingCard { get; private set; }

    /// <summary>The card rises, turns over into a new view with the other face, and lies down again.</summary>
    /// <param name="oldView">The face that was seen so far. It is gone afterwards.</param>
    /// <param name="newType">The other face.</param>
    /// <param name="inPlace">The new view takes the old one's place among its neighbours.</param>
    public Routine FlipCardView(CardView oldView, CardViewFactory.CardViewType newType, bool inPlace) =>
        FlipCardView(oldView, newType, inPlace, rise: Vector3.Zero, FlipZoom * CardScale, rest: 0);

    /// <summary>It rises out of its place, is turned over and seen large for a moment, and sinks back.</summary>
    /// <param name="oldView">The face that was seen so far.</param>
    /// <param name="newType">The other face.</param>
    /// <param name="rise">From its place to where it turns.</param>
    /// <param name="scale">There.</param>
    protected Routine PresentCard(CardView oldView, CardViewFactory.CardViewType newType, Vector3 rise, float scale)
    {
        IsPresentingCard = true;

        try
        {
            yield return Start(FlipCardView(oldView, newType, inPlace: false, rise, scale, GameConstants.TurnedCardDuration));
        }
        finally
        {
            IsPresentingCard = false;
        }
    }

    private Routine FlipCardView(CardView oldView, CardViewFactory.CardViewType newType, bool inPlace, Vector3 rise, float scale, float rest)
    {
        float quarter = GameConstants.CardFlipDuration / 4;
        var place = oldView.Node.LocalPosition;
        bool rises = rise != Vector3.Zero;

        if (CreateCardView(oldView.Card, newType) is not { } newView)
            yield break;

        oldView.SetInFront(true);
        newView.SetInFront(true);
        newView.Node.SetActive(false);

        if (inPlace)
        {
            newView.Node.SiblingIndex = oldView.Node.SiblingIndex;
            newView.IgnoreLayout(true);
        }

        newView.Node.LocalEuler = new(0, 180, 0);
        Dim(newView, FlipDimming, 0);
        Dim(oldView, 0, 0);
        newView.BeforeFlip();
        oldView.BeforeFlip();

        if (rises)
        {
            oldView.IgnoreLayout(true);
            newView.IgnoreLayout(true);
            newView.Paint(scale);
            oldView.Node.MoveTo(place + rise, quarter).With(Ease.CubicOut);
        }

        oldView.Node.ScaleTo(scale, quarter);
        yield return Wait.Seconds(quarter);

        foreach (var view in new[] { oldView, newView })
        {
            view.Node.TurnBy(new(0, -90, 0), quarter).With(Ease.Linear);
            view.Node.ScaleTo(FlipZoomHalfway * scale, quarter).With(Ease.Linear);
        }

        Dim(oldView, FlipDimming, quarter);
        EffectsHelper.PlayEffect(GameConstants.EffectCardFlip);
        yield return Wait.Seconds(quarter);

        newView.Node.LocalPosition = oldView.Node.LocalPosition;
        newView.Node.SetActive(true);
        oldView.Node.Destroy();

        if (!rises)
            newView.IgnoreLayout(false);

        newView.Node.TurnTo(Quaternion.Identity, quarter).With(Ease.Linear);
        Dim(newView, 0, quarter);
        newView.Node.ScaleTo(scale, quarter).With(Ease.Linear);
        yield return Wait.Seconds(quarter + rest);

        if (rises)
            newView.Node.MoveTo(place, quarter);

        newView.Node.ScaleTo(CardScale, quarter);
        yield return Wait.Seconds(quarter);

        newView.IgnoreLayout(false);
        newView.SetInFront(false);
        newView.AfterFlip();
    }

    private static void Dim(CardView view, float alpha, float duration) =>
        view.DimmerImage?.ColorTo(Color.Black.WithAlpha(alpha), duration).With(Ease.Linear);
}
