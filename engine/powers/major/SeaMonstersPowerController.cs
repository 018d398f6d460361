using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// Add 1 beast. With invaders, 2 fear per beast, at most 8, then 3 damage per beast and 1 per blight. 3 water, 2 animal, 1 moon: repeat this power.
/// </summary>
public sealed class SeaMonstersPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Add(land, 1, Beast);

        if (land.HasInvaders())
        {
            yield return Fear(Math.Min(8, 2 * land.NumberOfBeasts));
            yield return Damage((3 * land.NumberOfBeasts) + land.NumberOfBlight);
        }

        if (Threshold())
            yield return RepeatThis();
    }
}
