using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>2 damage per Zezir. 3 sun, 2 animal, 1 water: push up to 2 Zezir, and 2 damage per Zezir where they go.</summary>
public sealed class VigorOfTheBreakingDawnPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (land.HasZezir)
            yield return Damage(2 * land.NumberOfZezir);

        if (!Threshold())
            yield break;

        yield return PushUpTo(land, 2, Zezir);

        foreach (var other in LandsPushedInto)
            yield return Damage(2 * other.NumberOfZezir, other);
    }
}
