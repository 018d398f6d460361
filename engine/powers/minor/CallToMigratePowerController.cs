/*
 * Lets Zezir pass through the land: gathering comes first, so those just gathered are among the
 * ones that may be pushed on.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Gather up to 3 Zezir. Push up to 3 Zezir.</summary>
public sealed class CallToMigratePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return GatherUpTo(land, 3, Zezir);
        yield return PushUpTo(land, 3, Zezir);
    }
}
