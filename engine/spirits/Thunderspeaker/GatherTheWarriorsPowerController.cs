using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.Thunderspeaker;

/// <summary>1 animal: gather up to 1 Zezir for each air, then push up to 1 for each sun. 4 air: may be fast.</summary>
public sealed class GatherTheWarriorsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override int? FasterWith => 0;

    protected override Routine Use(LandController land)
    {
        if (!Threshold(1))
            yield break;

        if (CountElements(ElementType.Air) is > 0 and var air)
            yield return GatherUpTo(land, air, Zezir);

        if (CountElements(ElementType.Sun) is > 0 and var sun)
            yield return PushUpTo(land, sun, Zezir);
    }
}
