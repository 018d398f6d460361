using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.SharpFangsBehindTheLeaves;

/// <summary>3 animal, 1 plant: gather up to 1 beast. 4 animal, 1 plant: 1 damage for each beast. 5 animal, 2 plant: push up to 2 beasts.</summary>
public sealed class RangingHuntPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (Threshold(0))
            yield return GatherUpTo(land, 1, Beast);

        if (Threshold(1))
            yield return Damage(land.NumberOfBeasts);

        if (Threshold(2))
            yield return PushUpTo(land, 2, Beast);
    }
}
