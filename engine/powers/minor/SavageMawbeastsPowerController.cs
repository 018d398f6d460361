using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>In jungle or wetland, 1 fear and 1 damage. 2 animal: 1 more damage, in any land.</summary>
public sealed class SavageMawbeastsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        int damage = 0;

        if (land.IsJungle || land.IsWetland)
        {
            yield return Fear(1);
            damage++;
        }

        if (Threshold())
            damage++;

        if (damage > 0)
            yield return Damage(damage);
    }
}
