/*
 * Destroys towns and explorers in separate steps, then adds the blight last, whether or not the
 * steps before it found anything to destroy.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Destroy 3 towns and all explorers. Add 1 blight.</summary>
public sealed class ScourTheLandPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Destroy(land, 3, Town);
        yield return DestroyAll(land, Explorer);
        yield return Add(land, 1, Blight);
    }
}
