using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// This turn the spirit may use 1 slow power as a fast one, or 1 fast power as a slow one. Its powers reach 3 lands further toward coasts.
/// </summary>
public sealed class SkyStretchesToShorePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        yield return ChangeSpeed(spirit, times: 1);
        yield return ExtendRange(spirit, 3, onlyTo: TargetType.Coastal);
    }
}
