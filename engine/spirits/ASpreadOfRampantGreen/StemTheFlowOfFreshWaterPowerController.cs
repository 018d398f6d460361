using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.ASpreadOfRampantGreen;

/// <summary>1 damage to 1 town or city; in mountain or sands to each of them instead.</summary>
public sealed class StemTheFlowOfFreshWaterPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return land.IsMountain || land.IsSands
            ? DamageEach(land, 1, Town, City)
            : DamageFew(1, mostTargets: 1, land, Town, City);
    }
}
