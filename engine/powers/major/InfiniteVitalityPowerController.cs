using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// Zezir have 4 more health, and no blight is added. 3 earth, 2 plant, 1 animal: nothing harms Zezir, and remove 1 blight here or next to
/// it.
/// </summary>
public sealed class InfiniteVitalityPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return AdjustHealth(land, +4, Zezir);
        yield return Run(Rules.CreateCancelAddBlightStatusEffect(this, land));

        if (!Threshold())
            yield break;

        yield return Run(Rules.CreateCancelDamageStatusEffect(this, [IslandPieceType.Zezir], land, damageFromRavage: false));
        yield return Run(Rules.CreateCancelDestroyStatusEffect(this, [IslandPieceType.Zezir], land));
        yield return InLands(
            1,
            Adjacent(land).Prepend(land).Where(other => other.HasBlight),
            SelectLocationReason.RemoveBlight,
            other => Remove(other, 1, Blight),
            "adjacent lands with {Blight}");
    }
}
