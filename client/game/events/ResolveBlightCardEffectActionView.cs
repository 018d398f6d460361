/*
 * Shows the blight card over a dimmed screen and holds back the action until the card is gone. A
 * flipped card is shown with its other side instead of the front.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The blight card stands large before its effect begins.</summary>
public class ResolveBlightCardEffectActionView : GameActionView<ResolveBlightCardEffectAction>
{
    public override bool ImplementsWillPerformAction => true;

    protected override Routine WillPerform(ResolveBlightCardEffectAction action)
    {
        var card = action.BlightCardBeingResolved;
        var view = TemporaryFullCardPanel.ShowSingleFullCard(card, front: !card.IsFlipped, hideDuringLoading: true);
        yield return Start(DimmingPanel.ShowForDuration(GameConstants.BlightCardDisplayDuration, clickToHide: true));

        // With the dark ground.
        view.Fade(0, GameConstants.FadeDuration);
        yield return Wait.Seconds(GameConstants.FadeDuration);
        // The fade runs beside the routine, so the panel is cleared only after a wait of the same
        // length.
        TemporaryFullCardPanel.HideCard();
    }
}
