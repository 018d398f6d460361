using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.RiverSurgesInSunlight;

/// <summary>2 water: push 1 explorer or town. 3 water, 1 sun: 2 damage, push up to 3. 4 water, 2 sun: 2 damage to each invader.</summary>
public sealed class MassiveFloodingPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (Threshold(2))
        {
            yield return DamageEach(land, 2, Invader);
        }
        else if (Threshold(1))
        {
            yield return Damage(2);
            yield return PushUpTo(land, 3, Explorer, Town);
        }
        else if (Threshold(0))
        {
            yield return Push(land, 1, Explorer, Town);
        }
    }
}
