using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>4 fear. Invaders skip all actions there this turn. 3 air, 2 moon, 1 fire: 8 fear instead.</summary>
public sealed class ParalyzingFrightPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(Threshold() ? 8 : 4);
        yield return SkipInvaderActions(land);
    }
}
