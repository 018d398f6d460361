using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// Destroy all explorers. Add 1 wild there, and 1 where the range is counted from. 1 damage per wild there and in adjacent lands. 3 fire, 2 plant:
/// 2 damage per wild instead.
/// </summary>
public sealed class StranglingFirevinePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return DestroyAll(land, Explorer);
        yield return Add(land, 1, Wild);

        if (Now.SourceLand is { } root)
            yield return Add(root, 1, Wild);

        int wilds = Adjacent(land).Prepend(land).Sum(other => other.NumberOfWilds);
        yield return Damage(Threshold() ? 2 * wilds : wilds);
    }
}
