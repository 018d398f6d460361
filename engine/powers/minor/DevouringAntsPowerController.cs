/*
 * Runs fear, damage and the loss of a Zezir in that order. The terrain picks one damage value, so
 * jungle or sands gives 2 in all, not 1 plus 2.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>1 fear. 1 damage, in jungle or sands 2. Destroy 1 Zezir.</summary>
public sealed class DevouringAntsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(1);
        yield return Damage(land.IsJungle || land.IsSands ? 2 : 1);
        yield return Destroy(land, 1, Zezir);
    }
}
