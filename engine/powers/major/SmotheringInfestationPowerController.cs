using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Add 1 disease. In jungle or wetland, 2 fear and 3 damage. 3 plant, 2 animal: 1 damage to each invader.</summary>
public sealed class SmotheringInfestationPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Add(land, 1, Disease);

        if (land.IsJungle || land.IsWetland)
        {
            yield return Fear(2);
            yield return Damage(3);
        }

        if (Threshold())
            yield return DamageEach(land, 1, Invader);
    }
}
