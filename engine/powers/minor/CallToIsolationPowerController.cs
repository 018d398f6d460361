/*
 * Pushes either invaders or a Zezir. The Zezir count is one limit for explorers and towns
 * together: 2 Zezir allow 1 explorer and 1 town, not 2 of each.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Push 1 explorer or town per Zezir, or push 1 Zezir.</summary>
public sealed class CallToIsolationPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option("Push 1 {Explorer}/{Town} per {Zezir}", () => Push(land, land.NumberOfZezir, Explorer, Town)),
            Option("Push 1 {Zezir}", () => Push(land, 1, Zezir)));
    }
}
