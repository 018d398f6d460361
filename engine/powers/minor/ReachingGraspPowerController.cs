using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>The spirit's powers reach 2 lands further this turn.</summary>
public sealed class ReachingGraspPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        yield return ExtendRange(spirit, 2);
    }
}
