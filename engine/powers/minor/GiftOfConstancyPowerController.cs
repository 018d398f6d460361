/*
 * Gives energy at once and sets a watch that acts when time is about to pass. React then offers a
 * reclaim to the target spirit and, if it is a different one, to the spirit with the power. Both
 * offers share the pending TimePassesAction, whose discard list is changed for each card taken
 * back.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// The spirit gains 2 energy. When the turn ends, it may take 1 of its played cards back into its hand. If it is another spirit,
/// so may you.
/// </summary>
public sealed class GiftOfConstancyPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        yield return GainEnergy(spirit, 2);
        // The timing has to be Before, as React changes the discard list of an action that must
        // not have run yet.
        yield return KeepWatch(TriggerTiming.Before);
    }

    public override bool CheckReflectionCriteria(
        BaseController? source, ReflectionStatusEffectController sourceEffect, GameAction? action, PowerTargetController? originalTarget, bool useElements) =>
        action is TimePassesAction;

    protected override Routine React(ReflectionStatusEffectController effect, GameAction action)
    {
        // The cast holds because CheckReflectionCriteria accepts only a TimePassesAction.
        var timePasses = (TimePassesAction)action;
        var target = (SpiritController)effect.PowerTarget!;
        var spiritWithPower = FindSpiritController(effect.SpiritWithPower)!;
        yield return LetReclaim(target, timePasses);

        // A spirit that targets itself gets one offer, not two.
        if (target != spiritWithPower)
            yield return LetReclaim(spiritWithPower, timePasses);
    }

    private Handle LetReclaim(SpiritController spirit, TimePassesAction timePasses) => Run(Rules.SelectCardsAndDoAction(
        Now.Source,
        spirit.PlayArea.PowerCardControllers,
        (source, card) => ReclaimInsteadOfDiscardResponse(source, (PowerCardController)card, spirit, timePasses),
        SelectCardReason.ReclaimCard,
        storedResultsSelection: null,
        numberOfCards: 1,
        [spirit],
        isOptional: true,
        "power cards in play"));

    private Routine ReclaimInsteadOfDiscardResponse(BaseController source, PowerCardController card, SpiritController spirit, TimePassesAction timePasses)
    {
        yield return Do(Rules.MoveCard(source, card, spirit.Hand, MoveCardReason.ReclaimingPowerCard));
        // Moving the card isn't enough: left on the list, it would still be due for discard when
        // time passes, though it is already in the hand.
        timePasses.RemoveCardsFromDiscard([card]);
    }
}
