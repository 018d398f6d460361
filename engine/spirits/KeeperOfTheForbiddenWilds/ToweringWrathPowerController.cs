using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.KeeperOfTheForbiddenWilds;

/// <summary>2 fear. 2 damage for each of your sacred sites there and in adjacent lands. Destroy all Zezir.</summary>
public sealed class ToweringWrathPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(2);
        yield return Damage(2 * Adjacent(land).Prepend(land).Count(near => IsSacredTo(Owner, near)));
        yield return DestroyAll(land, Zezir);
    }
}
