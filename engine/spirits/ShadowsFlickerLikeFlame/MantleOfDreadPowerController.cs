using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.ShadowsFlickerLikeFlame;

/// <summary>2 fear. The spirit may push 1 explorer and 1 town from one land with its presence.</summary>
public sealed class MantleOfDreadPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        yield return Fear(2);
        LetDecide(spirit);
        yield return ChooseLand(LandsOf(spirit).Where(land => land.HasInvaders(explorers: true, towns: true)), SelectLocationReason.Push);

        if (ChosenLand is not { } from)
            yield break;

        yield return PushUpTo(from, 1, Explorer);
        yield return PushUpTo(from, 1, Town);
    }
}
