/*
 * Clears one blight from the target land if it can, then defends the land.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.VitalStrengthOfTheEarth;

/// <summary>Remove 1 blight. Defend 4.</summary>
public sealed class GuardTheHealingLandPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        // A land without blight skips only the removal; the defence below still comes.
        if (land.HasBlight)
            yield return Remove(land, 1, Blight);

        yield return Defend(land, 4);
    }
}
