/*
 * Pushes first, then offers a choice between damage that grows with the wilds and one more wild.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.KeeperOfTheForbiddenWilds;

/// <summary>Push 2 Zezir. 2 damage for each wild, or add 1 wild.</summary>
public sealed class SacrosanctWildernessPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Push(land, 2, Zezir);
        // The damage is worked out when its option runs: 3 wilds give 6. Without wilds that option
        // is closed.
        yield return Choose(
            Option("2 Damage per {Wild}", () => Damage(2 * land.NumberOfWilds), when: () => land.HasWilds),
            Option("Add 1 {Wild}", () => Add(land, 1, Wild)));
    }
}
