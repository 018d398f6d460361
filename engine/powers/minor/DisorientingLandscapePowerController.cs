/*
 * Pushes an explorer, then adds a wild if the terrain fits. The wild depends on the terrain alone,
 * not on whether an explorer was pushed.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Push 1 explorer. In mountain or jungle, add 1 wild.</summary>
public sealed class DisorientingLandscapePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Push(land, 1, Explorer);

        if (land.IsMountain || land.IsJungle)
            yield return Add(land, 1, Wild);
    }
}
