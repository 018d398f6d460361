using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.LightningsSwiftStrike;

/// <summary>The spirit may use up to 2 slow powers as fast ones this turn.</summary>
public sealed class LightningsBoonPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        yield return ChangeSpeed(spirit, times: 2, isFast: true);
    }
}
