using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// Turning a card over.
public partial class LocationView
{
    private const float FlipZoom = 1.8f;
    private const float FlipZoomHalfway = 1.62f;
    private const float FlipDimming = 0.5f;

    /// <summary>The card rises, turns over into a new view with the other face, and lies down again.</summary>
    public Routine FlipCardView(CardView oldView, CardViewFactory.CardViewType newType, bool inPlace)
    {
        float quarter = GameConstants.CardFlipDuration / 4;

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
        oldView.Node.ScaleTo(FlipZoom * CardScale, quarter);
        yield return Wait.Seconds(quarter);

        foreach (var view in new[] { oldView, newView })
        {
            view.Node.TurnBy(new(0, -90, 0), quarter).With(Ease.Linear);
            view.Node.ScaleTo(FlipZoomHalfway * CardScale, quarter).With(Ease.Linear);
        }

        Dim(oldView, FlipDimming, quarter);
        EffectsHelper.PlayEffect(GameConstants.EffectCardFlip);
        yield return Wait.Seconds(quarter);

        newView.Node.LocalPosition = oldView.Node.LocalPosition;
        newView.Node.SetActive(true);
        oldView.Node.Destroy();
        newView.IgnoreLayout(false);
        newView.Node.TurnTo(System.Numerics.Quaternion.Identity, quarter).With(Ease.Linear);
        Dim(newView, 0, quarter);
        newView.Node.ScaleTo(FlipZoom * CardScale, quarter).With(Ease.Linear);
        yield return Wait.Seconds(quarter);

        newView.Node.ScaleTo(CardScale, quarter);
        yield return Wait.Seconds(quarter);

        newView.SetInFront(false);
        newView.AfterFlip();
    }

    private static void Dim(CardView view, float alpha, float duration) =>
        view.DimmerImage?.ColorTo(Color.Black.WithAlpha(alpha), duration).With(Ease.Linear);
}
