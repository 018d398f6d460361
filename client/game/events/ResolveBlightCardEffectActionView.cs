using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The blight card stands large before its effect begins.</summary>
public class ResolveBlightCardEffectActionView : GameActionView<ResolveBlightCardEffectAction>
{
    public override bool ImplementsWillPerformAction => true;

    protected override Routine WillPerform(ResolveBlightCardEffectAction action)
    {
        var card = action.BlightCardBeingResolved;
        TemporaryFullCardPanel.ShowSingleFullCard(card, front: !card.IsFlipped, hideDuringLoading: true);
        yield return Start(DimmingPanel.ShowForDuration(GameConstants.BlightCardDisplayDuration, clickToHide: true));
        TemporaryFullCardPanel.HideCard();
    }
}
