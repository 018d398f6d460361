/*
 * Offers two effects as lambdas, so only the chosen step is built. Defending has no condition,
 * while removal is open only with at least 2 water and blight in the land.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Defend 6. 2 water: you may remove 1 blight instead.</summary>
public sealed class NaturesResiliencePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option("Defend 6", () => Defend(land, 6)),
            Option("Remove 1 {Blight}", () => Remove(land, 1, Blight), when: () => CountElements(ElementType.Water) >= 2 && land.HasBlight));
    }
}
