using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// 1 fear. 7 damage. Add 1 blight. Destroy all Zezir. 3 earth, 2 animal, 1 moon: 1 more fear and 4 more damage, and the same again for each blight
/// that was there before.
/// </summary>
public sealed class PoisonedLandPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (!SkipToAddBlight)
        {
            yield return Fear(Threshold() ? 2 + land.NumberOfBlight : 1);
            yield return Damage(Threshold() ? 11 + (4 * land.NumberOfBlight) : 7);
        }

        SkipToAddBlight = true;
        yield return Add(land, 1, Blight);
        yield return DestroyAll(land, Zezir);
        SkipToAddBlight = false;
    }
}
