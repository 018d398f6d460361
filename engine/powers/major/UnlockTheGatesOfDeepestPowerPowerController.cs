using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// The spirit gains 1 of 2 major powers without forgetting a card. 2 of each element: it may play it now, for half its cost, or for free and
/// forget it when the turn ends. The thresholds of the card are met.
/// </summary>
public sealed class UnlockTheGatesOfDeepestPowerPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        yield return GainPowerCard(spirit, Rules.MajorPowerDeck, numberToReveal: 2, forgetIfMajor: false);

        if (GainedCard is not { } card || Constants.AllElementTypes.Any(element => CountElements(element) < 2))
            yield break;

        LetDecide(spirit);
        int halfCost = (card.EnergyCost + 1) / 2;
        yield return ChooseOrSkip(
            Option($"Pay {halfCost} Energy", () => PlayCard(spirit, card, halfCost), when: () => spirit.Energy >= halfCost),
            Option("Forget at End of Turn", () => Run(PlayAndForget(spirit, card))));
        yield return Run(Rules.CreateElementalThresholdStatusEffect(this, card.PowerController));
    }

    private Routine PlayAndForget(SpiritController spirit, PowerCardController card)
    {
        yield return PlayCard(spirit, card, cost: 0);
        yield return Run(Rules.CreateForgetPowerStatusEffect(this, spirit, card));
    }
}
