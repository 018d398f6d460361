/*
 * Gathers explorer and town in separate steps, so 2 of one type can't stand in for the pair.
 * Strife comes last, when the gathered pieces are there.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Gather 1 explorer and 1 town. Add 1 strife.</summary>
public sealed class GoldsAllurePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Gather(land, 1, Explorer);
        yield return Gather(land, 1, Town);
        yield return Add(land, 1, Strife);
    }
}
