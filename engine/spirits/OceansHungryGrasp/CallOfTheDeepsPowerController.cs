/*
 * Gathers explorers into the chosen land, with a minimum of 1 and a maximum that depends on
 * whether the land is an ocean.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.OceansHungryGrasp;

/// <summary>Gather 1 explorer; in an ocean, 1 or 2.</summary>
public sealed class CallOfTheDeepsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Run(Rules.ActivateGather(Now.Source, Owner, land, piece => piece.IsExplorer, 1, land.IsOcean ? 2 : 1));
    }
}
