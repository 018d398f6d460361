/*
 * Leaves the whole draw and choice to GainPowerCard and only sets who gains the card and that it
 * comes from the minor deck.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>The spirit gains 1 of 4 minor powers.</summary>
public sealed class GiftOfPowerPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        yield return GainPowerCard(spirit, Rules.MinorPowerDeck);
    }
}
