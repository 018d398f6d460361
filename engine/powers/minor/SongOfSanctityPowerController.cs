/*
 * Pushes as many explorers as the land holds when the step is built. Removal is the other branch,
 * so one use never does both.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Push all explorers. Without explorers, remove 1 blight.</summary>
public sealed class SongOfSanctityPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (land.HasExplorers)
            yield return Push(land, land.NumberOfExplorers, Explorer);
        else
            yield return Remove(land, 1, Blight);
    }
}
