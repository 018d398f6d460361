/*
 * Lets a choice of power deck decide where the spirit's new card comes from, then pays energy if
 * that spirit isn't the owner.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.KeeperOfTheForbiddenWilds;

/// <summary>The spirit gains 1 power card. Another spirit also gains 1 energy.</summary>
public sealed class BoonOfGrowingPowerPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        // The pattern is tested before the &&, so the card count applies to both kinds of deck and
        // an empty one is not offered.
        yield return Run(Rules.SelectLocationsAndDoAction(
            Now.Source,
            deck => deck is { IsMajorPowerDeck: true } or { IsMinorPowerDeck: true } && deck.NumberOfCards > 0,
            (_, deck) => GainFrom(deck, spirit),
            SelectLocationReason.PowerDeckToDrawFrom,
            numberOfLocations: 1,
            criteriaDescription: "Power deck"));

        if (spirit != Owner)
            yield return GainEnergy(spirit, 1);
    }

    private Routine GainFrom(LocationController deck, SpiritController spirit)
    {
        yield return GainPowerCard(spirit, deck);
    }
}
