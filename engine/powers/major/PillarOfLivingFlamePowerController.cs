using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>3 fear. 5 damage. In jungle or wetland, add 1 blight. 3 fire, 2 sun, 2 earth: 5 fear and 10 damage instead.</summary>
public sealed class PillarOfLivingFlamePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(Threshold() ? 5 : 3);
        yield return Damage(Threshold() ? 10 : 5);

        if (land.IsJungle || land.IsWetland)
            yield return Add(land, 1, Blight);
    }
}
