using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.HeartOfTheWildfire;

/// <summary>The spirit gains 1 energy. Each of its powers deals 1 more damage this turn.</summary>
public sealed class FlamesFuryPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        yield return GainEnergy(spirit, 1);
        yield return Run(Rules.CreateIncreaseDamageStatusEffect(this, 1, spirit, increaseDamageFromPowers: true));
    }
}
