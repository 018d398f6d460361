using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// The spirit gains 3 energy. It may repeat 1 power card this turn by paying its cost again. 3 sun, 2 air, 1 water: up to 3 power cards instead.
/// </summary>
public sealed class PowerstormPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        yield return GainEnergy(spirit, 3);
        yield return LetRepeatCards(spirit, Threshold() ? 3 : 1, payCost: true);
    }
}
