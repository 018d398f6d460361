using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>2 damage. Destroy all explorers. In jungle or wetland, add 1 blight. 3 fire, 2 earth, 1 air: 6 damage instead, and add 1 wild.</summary>
public sealed class PyroclasticFlowPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Damage(Threshold() ? 6 : 2);
        yield return DestroyAll(land, Explorer);

        if (land.IsJungle || land.IsWetland)
            yield return Add(land, 1, Blight);

        if (Threshold())
            yield return Add(land, 1, Wild);
    }
}
