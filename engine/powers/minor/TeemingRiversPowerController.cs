/*
 * Takes at most one step, chosen by the blight count: 0 adds a beast, 1 removes the blight, and 2
 * or more do nothing.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Without blight, add 1 beast. With exactly 1 blight, remove it.</summary>
public sealed class TeemingRiversPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (!land.HasBlight)
            yield return Add(land, 1, Beast);
        else if (land.NumberOfBlight == 1)
            yield return Remove(land, 1, Blight);
    }
}
