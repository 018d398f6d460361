using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.VovivarOdozivurirEveviruZodIvezoz;

/// <summary>The spirit gains 1 energy. It may play 1 card now, or gains a water and a fire.</summary>
public sealed class GiftOfFlowingPowerPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        LetDecide(spirit);
        yield return GainEnergy(spirit, 1);
        yield return Choose(
            Option("Play a Power Card", () => LetPlayCard(spirit), when: () => spirit.Hand.PowerCardControllers.Any(card => card.EnergyCost <= spirit.Energy)),
            Option("Gain {Water} and {Fire}", () => GainElements(spirit, ElementType.Water, ElementType.Fire)));
    }
}
