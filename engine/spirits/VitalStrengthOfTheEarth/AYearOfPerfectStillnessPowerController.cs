/*
 * Hands the whole effect to SkipInvaderActions for the target land; no threshold, choice or
 * duration is given here.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.VitalStrengthOfTheEarth;

/// <summary>Invaders do nothing in the land this turn.</summary>
public sealed class AYearOfPerfectStillnessPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return SkipInvaderActions(land);
    }
}
