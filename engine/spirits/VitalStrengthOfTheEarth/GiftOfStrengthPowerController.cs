using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.VitalStrengthOfTheEarth;

/// <summary>The spirit may repeat 1 power card. 2 earth: up to cost 1. 3 earth, 1 sun: up to cost 3. 4 earth, 2 sun: up to cost 6.</summary>
public sealed class GiftOfStrengthPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        if (!Threshold())
            yield break;

        int maxCost = Threshold(2) ? 6 : Threshold(1) ? 3 : 1;
        yield return LetRepeatCards(spirit, times: 1, payCost: false, maxCost);
    }
}
