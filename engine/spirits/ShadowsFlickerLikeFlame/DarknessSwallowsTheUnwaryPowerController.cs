using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.ShadowsFlickerLikeFlame;

/// <summary>
/// 2 moon, 1 fire: gather 1 explorer. 3 moon, 2 fire: destroy up to 2 explorers, 1 fear for each. 4 moon, 3 fire: 3 damage among invaders and Zezir,
/// 1 fear for each piece killed.
/// </summary>
public sealed class DarknessSwallowsTheUnwaryPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (Threshold(0))
            yield return Gather(land, 1, Explorer);

        if (Threshold(1))
        {
            yield return DestroyUpTo(land, 2, Explorer);
            yield return Fear(ChosenPieces.Count);
        }

        if (Threshold(2))
        {
            yield return Damage(3, land, Invader, Zezir);
            yield return Fear(Killed.Count);
        }
    }
}
