/*
 * Checks terrain and elements separately, so one use may yield both steps, one or none: with 3
 * plant in a mountain, only the wild is added.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>In jungle or sands, remove 1 blight. 3 plant: add 1 wild.</summary>
public sealed class RenewingRainPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (land.IsJungle || land.IsSands)
            yield return Remove(land, 1, Blight);

        if (CountElements(ElementType.Plant) >= 3)
            yield return Add(land, 1, Wild);
    }
}
