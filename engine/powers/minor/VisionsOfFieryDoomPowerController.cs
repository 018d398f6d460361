/*
 * Settles the amount of fear by Threshold() within one step, then pushes one piece, with explorers
 * and towns sharing the count.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>1 fear, with 2 fire 2. Push 1 explorer or town.</summary>
public sealed class VisionsOfFieryDoomPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(Threshold() ? 2 : 1);
        yield return Push(land, 1, Explorer, Town);
    }
}
