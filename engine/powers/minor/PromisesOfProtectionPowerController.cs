using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Gather up to 2 Zezir. Zezir there have 2 more health this turn.</summary>
public sealed class PromisesOfProtectionPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return GatherUpTo(land, 2, Zezir);
        yield return AdjustHealth(land, +2, Zezir);
    }
}
