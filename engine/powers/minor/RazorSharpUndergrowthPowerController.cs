/*
 * Runs four steps on one land in a fixed order. The two destructions are separate, so explorers
 * and Zezir each have their own count of 1.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Destroy 1 explorer and 1 Zezir. Add 1 wild. Defend 2.</summary>
public sealed class RazorSharpUndergrowthPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Destroy(land, 1, Explorer);
        yield return Destroy(land, 1, Zezir);
        yield return Add(land, 1, Wild);
        yield return Defend(land, 2);
    }
}
