using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.VovivarOdozivurirEveviruZodIvezoz;

/// <summary>The spirit gains 1 minor power. It plays this card now, or gains a moon and an earth.</summary>
public sealed class GiftOfThePrimordialDeepsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        LetDecide(spirit);
        yield return GainPowerCard(spirit, Rules.MinorPowerDeck);
        var card = GainedCard;
        yield return Choose(
            Option($"Play {card?.Title}", () => PlayCard(spirit, card!), when: () => card?.EnergyCost <= spirit.Energy),
            Option("Gain {Moon} and {Earth}", () => GainElements(spirit, ElementType.Moon, ElementType.Earth)));
    }
}
