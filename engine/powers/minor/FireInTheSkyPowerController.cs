/*
 * Gives 2 fear and then adds a strife to the land, with no choice, terrain or threshold involved.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>2 fear. Add 1 strife.</summary>
public sealed class FireInTheSkyPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(2);
        yield return Add(land, 1, Strife);
    }
}
