using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.ASpreadOfRampantGreen;

/// <summary>2 plant: 1 damage to 1 town or city. 3 plant, 1 sun: repeat this power. 4 plant, 2 sun: repeat it twice instead.</summary>
public sealed class CreepersTearIntoMortarPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (!Threshold(0))
            yield break;

        yield return DamageFew(1, mostTargets: 1, land, Town, City);

        if (Threshold(1))
            yield return RepeatThis(times: Threshold(2) ? 2 : 1);
    }
}
