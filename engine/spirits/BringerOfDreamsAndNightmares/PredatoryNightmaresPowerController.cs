/*
 * Deals the damage before it pushes, so the Zezir are still in the land when the damage is dealt.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.BringerOfDreamsAndNightmares;

/// <summary>2 damage. Push up to 2 Zezir.</summary>
public sealed class PredatoryNightmaresPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Damage(2);
        yield return PushUpTo(land, 2, Zezir);
    }
}
