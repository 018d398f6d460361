using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The invaders are more afraid: a new card stands for it.</summary>
public class SetTerrorLevelCardActionView : GameActionView<SetTerrorLevelCardAction>
{
    private const float SizeInSign = 0.12f, Jump = 0.3f;

    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(SetTerrorLevelCardAction action)
    {
        float move = GameConstants.CardMoveDuration;
        var card = action.TerrorLevelCardBeingSet;
        var view = TemporaryFullCardPanel.ShowSingleFullCard(card, front: true, hideDuringLoading: true);
        var (place, scale) = (view.Node.Position, view.Node.LocalScale.X);
        view.Node.Position = HUDView.EarnedFearView!.Node.Position;
        view.Node.LocalScale = new(0.01f);
        view.Node.MoveToWorld(place, move);
        view.Node.ScaleTo(scale, move);
        EffectsHelper.PlayEffect($"{GameConstants.EffectTerrorLevel}-{card.TerrorLevel}", delay: move);
        yield return Start(DimmingPanel.ShowForDuration(move + GameConstants.TerrorLevelCardDisplayDuration, clickToHide: true));

        var sign = HUDView.TerrorLevelImage!.Node;
        view.Node.MoveToWorld(sign.Position, move);
        view.Node.ScaleTo(SizeInSign, move);
        yield return Wait.Seconds(0.8f * move);

        HUDView.UpdateTerrorLevel(GameViewController.GameController!);
        sign.PunchScale(Jump, GameConstants.ControlBounceDuration, vibrato: 1, elasticity: 0);
        view.Fade(0, 0.2f * move);
        yield return Wait.Seconds(0.2f * move);

        TemporaryFullCardPanel.HideCard();
    }
}
