using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.LightningsSwiftStrike;

/// <summary>Push up to 2 Zezir. 1 fear if one of them came into a land with a town or city.</summary>
public sealed class HarbingersOfTheLightningPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return PushUpTo(land, 2, Zezir);

        if (LandsPushedInto.Any(other => other.HasInvaders(towns: true, cities: true)))
            yield return Fear(1);
    }
}
