using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.KeeperOfTheForbiddenWilds;

/// <summary>2 sun: push 1 explorer for each 2 sun. 2 sun, 1 plant: without explorers, add 1 wild. 1 air and 3 plant: reaches 1 land further each.</summary>
public sealed class SpreadingWildsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override IReadOnlyList<(int Option, int By)> FurtherWith => [(2, 1), (3, 1)];

    protected override Routine Use(LandController land)
    {
        if (Threshold(0))
            yield return Push(land, CountElements(ElementType.Sun) / 2, Explorer);

        if (Threshold(1) && !land.HasExplorers)
            yield return Add(land, 1, Wild);
    }
}
