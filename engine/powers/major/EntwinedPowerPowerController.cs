using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// You and the spirit share presence for the targets of powers this turn. The spirit gains a power card, and you gain one of those that it left.
/// 3 moon, 2 water: both gain 3 energy, and each may give the other a card from hand.
/// </summary>
public sealed class EntwinedPowerPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        if (spirit != Owner)
            yield return Run(Rules.CreateSharePresenceStatusEffect(this, [spirit, Owner], forPowerOnly: true));

        yield return GainPowerCard(spirit);

        if (CardsNotGained.Count > 0)
            yield return GainPowerCard(Owner, CardsNotGained);

        if (!Threshold())
            yield break;

        yield return GainEnergy(Owner, 3);
        yield return GainEnergy(spirit, 3);

        if (spirit == Owner)
            yield break;

        yield return LetGiveCard(Owner, spirit);
        yield return LetGiveCard(spirit, Owner);
    }

    private Handle LetGiveCard(SpiritController giver, SpiritController receiver) => Run(Rules.SelectCardsAndDoAction(
        Now.Source,
        giver.Hand.PowerCardControllers,
        (source, card) => Rules.GainPowerCard(
            source,
            receiver,
            (PowerCardController)card,
            unselectedPowerCards: null,
            card.OwnerLocationController,
            forgetIfMajor: false,
            isGrowthIcon: false,
            storedResultsGainPower: null),
        SelectCardReason.GiftPower,
        storedResultsSelection: null,
        numberOfCards: 1,
        [giver],
        isOptional: true,
        "power cards in hand"));
}
