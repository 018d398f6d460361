/*
 * Gives fear and then damage when used on a land, and can change its speed through an element
 * threshold.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.HeartOfTheWildfire;

/// <summary>1 fear. 1 damage. 2 air: may be fast.</summary>
public sealed class FlashFiresPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    /// <summary>
    /// The zero is the index of the first threshold, as in Threshold(0).
    /// </summary>
    protected override int? FasterWith => 0;

    protected override Routine Use(LandController land)
    {
        yield return Fear(1);
        yield return Damage(1);
    }
}
