/*
 * Shows small cards while the player is asked to choose: two that offer effects, and four that a
 * click would select for different reasons. Build only schedules ShowChoices with no delay, since
 * tooltips need a running scene. The prompts are built by hand and passed to the views directly,
 * with callbacks that do nothing, so the game behind them never moves on.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;
using static Quillmarsh.Emberveil.View.CardViewFactory;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>What the player can choose on small cards: their effects, and what a click on them does.</summary>
public sealed class ChoicesScene : CardScene
{
    public override string Name => "cards-choices";

    /// <summary>Until the tooltips have found their places and the lights shine.</summary>
    public override float Seconds => 0.4f;

    /// <summary>Tooltips open only in a running scene.</summary>
    protected override void Build(Node canvas) => canvas.Get<Canvas>()!.Schedule(nameof(ShowChoices), 0, () => ShowChoices(canvas));

    private static void ShowChoices(Node canvas)
    {
        var all = new GalleryCards();
        ShowEffects(canvas, all.Game, all["CallToTend"], 300, 60, "Remove 1 {Blight}", "Push up to 3 {Zezir}");
        ShowEffects(
            canvas, all.Game, all.Game.FearDeck.FearCardControllers.First(), 1700, 950,
            "Push 1 {Explorer}", "Gather 1 {Town} into a land where one of your {SacredSite} stands, then take 1 Damage");

        // One card of the hand for each reason, so the hand must hold at least as many cards as
        // there are reasons here.
        SelectCardReason[] reasons = [SelectCardReason.ForgetPower, SelectCardReason.GiftPower, SelectCardReason.ReclaimCard, SelectCardReason.RepeatPower];

        for (int i = 0; i < reasons.Length; i++)
        {
            var view = Show(canvas, all.Spirit.Hand.CardControllers.ElementAt(i), CardViewType.SmallCardFront, 1120 + i * 180, 80);
            var prompt = new SelectCardActivation(all.Game, null, null, [view.Card!], reasons[i], isOptional: false, amount: 1);
            // The prompt works out whether it is enabled before the view is activated with it.
            prompt.EvaluateIsEnabled();
            view.ActivateForSelectCard(prompt, () => { });
            // No pointer is there in a gallery, so its arrival over the button is played to open
            // the hint.
            view.ActivationButton!.Node.Get<HoverHint>()!.OnPointerEnter(new());
            // Only the card for RepeatPower gets true here; the other three get false.
            view.ShowTutorialEffects(reasons[i] == SelectCardReason.RepeatPower);
        }
    }

    /// <summary>
    /// Offers the texts as effects of the card and opens its tooltip. At least one text is needed,
    /// because the first choice is read below.
    /// </summary>
    private static void ShowEffects(Node canvas, GameController game, CardController card, float left, float top, params string[] effects)
    {
        var view = Show(canvas, card, CardViewType.SmallCardFront, left, top);
        // Each effect carries DoNothing as its action: only the texts matter.
        var prompt = new SelectEffectActivation(game, card, [game.SpiritControllers[0]], effects.Select(text => new Effect(game, text, game.DoNothing)), isOptional: false);
        // The view is activated for the first of the choices; the prompt still holds all of them.
        view.ActivateForSelectEffect(prompt, prompt.EffectChoices[0].Identifier, _ => { });
        view.ShowTutorialEffectForSelectEffect(prompt, true);
        view.Node.Get<TooltipHelper>()!.ShowTooltip();
    }
}
