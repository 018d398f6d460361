using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>If you have presence there, 1 fear and 1 damage. In sands or wetland, 1 more damage.</summary>
public sealed class PullBeneathTheHungryEarthPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        int damage = 0;

        if (land.HasPresenceOfSpirit(Owner))
        {
            yield return Fear(1);
            damage++;
        }

        // Of all powers only this one goes by the printed terrain.
        if (land.LandType is LandType.Sands or LandType.Wetland)
            damage++;

        if (damage > 0)
            yield return Damage(damage);
    }
}
