/*
 * Pushes towns and nothing else; 2 is an upper limit, so the player may push one or none.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Push up to 2 towns.</summary>
public sealed class GnawingRootbitersPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return PushUpTo(land, 2, Town);
    }
}
