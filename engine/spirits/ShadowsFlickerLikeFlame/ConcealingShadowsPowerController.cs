using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.ShadowsFlickerLikeFlame;

/// <summary>1 fear. Ravages do no damage to Zezir in the land this turn.</summary>
public sealed class ConcealingShadowsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(1);
        yield return Run(Rules.CreateCancelDamageStatusEffect(this, [IslandPieceType.Zezir], land, damageFromRavage: true));
    }
}
