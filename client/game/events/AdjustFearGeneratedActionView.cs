/*
 * Plays one sound and sends up one mask for each point of generated fear, then brings the counter
 * to its final state. DidPerform starts the flights side by side, a short delay apart, and Fly
 * moves each mask and shows its own count on arrival. UpdateFear follows at the end, and it is the
 * only display step when the amount is zero or negative.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Fear flies from the land to its counter.</summary>
public class AdjustFearGeneratedActionView : GameActionView<AdjustFearGeneratedAction>
{
    /// <summary>How far the masks rise: above a land, and above the counter itself.</summary>
    private const float RiseFromLand = 20, RiseFromCounter = 100;

    private const float Jump = 0.25f;

    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(AdjustFearGeneratedAction action)
    {
        int amount = action.AmountOfFearBeingGenerated;

        if (amount > 0)
        {
            var game = GameViewController.GameController!.Game;
            EffectsHelper.PlayEffect(game.FearGenerated < game.FearRequiredForFearCard ? GameConstants.EffectFearGenerate : GameConstants.EffectFearEarnCard);

            for (int i = 1; i <= amount; i++)
            {
                // Each mask carries the count it will show: with 2 before the action and an amount
                // of 3, they show 3, 4 and 5. The flight isn't waited for, so several masks can be
                // in the air together.
                Start(Fly(action.LandGeneratingFear, action.AmountOfGeneratedFearBeforeAction + i, game.FearRequiredForFearCard));
                yield return Wait.Seconds(GameConstants.GenerateFearDelay);
            }

            // The last mask still needs its whole flight, so the final update waits for it.
            yield return Wait.Seconds(GameConstants.GenerateFearDuration);
        }

        HUDView.UpdateFear(null, action, animated: true);
        DIZivuvaDedere.CheckAdjustFearGeneratedAction(action);
    }

    private Routine Fly(LandController? land, int generated, int required)
    {
        float half = GameConstants.GenerateFearDuration / 2;
        var counter = HUDView.FearSign;
        var mask = FearMask.Create(counter);
        var rise = new Vector3(0, (land == null ? RiseFromCounter : RiseFromLand) * HUDView.AwayFromEdge, 0);

        // Without a land, or without a view of it, the mask keeps its place at the counter.
        if (land != null && IslandView.FindLandView(land) is { } view)
            mask.Node.Position = FindOnScreen(view);

        mask.Node.ScaleTo(1, half);
        mask.Node.MoveBy(rise, half);
        mask.ColorTo(Color.White, half);

        // It is seen clearly nearly all the way.
        mask.Node.MoveTo(Vector3.Zero, half).After(half).Then(mask.Node.Destroy);
        mask.Node.ScaleTo(0.01f, half).With(Ease.CubicIn).After(half);
        mask.ColorTo(Color.White.WithAlpha(0), half).With(Ease.CubicIn).After(half);
        yield return Wait.Seconds(2 * half);

        HUDView.ShowFear(generated, required);
        // The next mask can land while the counter still bounces. Stopping that bounce and
        // restoring the scale keeps the punches from adding up.
        Tweens.Kill(counter);
        counter.LocalScale = Vector3.One;
        counter.PunchScale(Jump, GameConstants.ControlBounceDuration, vibrato: 1, elasticity: 0);
    }

    private Vector3 FindOnScreen(LandView land)
    {
        // The centre goes from the land to the world, then through the island's camera to the
        // screen, and from there into the world of the interface camera, where the mask lives.
        var middle = Vector3.Transform(land.GetCenterLocalPosition(), land.Node.World);
        return Camera.Interface.ToWorld((IslandView.Camera ?? Camera.Interface).ToScreen(middle), 0);
    }
}
