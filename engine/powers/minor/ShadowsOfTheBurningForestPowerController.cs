/*
 * Gives the fear in any land, then ends the routine unless the terrain fits. Explorer and town are
 * pushed by separate steps, each with its own count of 1.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>2 fear. In mountain or jungle, push 1 explorer and 1 town.</summary>
public sealed class ShadowsOfTheBurningForestPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(2);

        if (!land.IsMountain && !land.IsJungle)
            yield break;

        yield return Push(land, 1, Explorer);
        yield return Push(land, 1, Town);
    }
}
