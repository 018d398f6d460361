using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The invaders are more afraid: a new card stands for it, and the game is won in another way.</summary>
public class SetTerrorLevelCardActionView : GameActionView<SetTerrorLevelCardAction>
{
    /// <summary>Leaves room for a few words.</summary>
    private const float ReadingScale = 1.15f;
    private const float SizeInSign = 0.12f, Jump = 0.3f;

    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(SetTerrorLevelCardAction action)
    {
        float move = GameConstants.CardMoveDuration;
        var card = action.TerrorLevelCardBeingSet;
        var view = TemporaryFullCardPanel.ShowSingleFullCard(card, front: true, hideDuringLoading: true, scale: ReadingScale);
        view.SetInFront(true, TemporaryFullCardPanel.TurningSorting);
        var (place, scale) = (view.Node.Position, view.Node.LocalScale.X);
        view.Node.Position = HUDView.EarnedFearView!.Node.Position;
        view.Node.LocalScale = new(0.01f);
        view.Node.MoveToWorld(place, move);
        view.Node.ScaleTo(scale, move);
        EffectsHelper.PlayEffect($"{GameConstants.EffectTerrorLevel}-{card.TerrorLevel}", delay: move);
        yield return Start(Read(card, move));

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

    /// <summary>Whoever is guided hears what it means from the guide, and the last card ends the game.</summary>
    private Routine Read(TerrorLevelCardController card, float arrival)
    {
        if (GameViewController.IsGuided || card.TerrorLevelCard.VictoryConditions == null)
        {
            yield return Start(DimmingPanel.ShowForDuration(arrival + GameConstants.TerrorLevelCardDisplayDuration, clickToHide: true));
            yield break;
        }

        // A click that was meant for the island before doesn't send it away.
        DimmingPanel.Show();
        yield return Wait.Seconds(arrival);

        // A card that says how a scenario is won doesn't need it twice.
        string level = GameConstants.TerrorLevelNames[card.TerrorLevel - 1], goal = card.GameController!.ScenarioController?.Victory == null ? GoalTexts.DescribeVictory(card) : "";
        var words = GameViewController.AddIntroduction(TemporaryFullCardPanel.Node, $"The Invaders are afraid: terror level {level}", "", goal, GameConstants.TerrorLevelCardDisplayDuration);
        words.FadeTo(1, GameConstants.FadeDuration);
        yield return Start(DimmingPanel.ShowForDuration(GameConstants.TerrorLevelCardDisplayDuration, clickToHide: true));

        words.FadeTo(0, GameConstants.FadeDuration);
    }
}
