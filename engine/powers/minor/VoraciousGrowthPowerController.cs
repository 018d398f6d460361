/*
 * Offers two options, each with its own condition: damage needs invaders in the land and removal
 * needs blight, so both are open only where both are present.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>2 damage, or remove 1 blight.</summary>
public sealed class VoraciousGrowthPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option("2 Damage", () => Damage(2), when: () => land.HasInvaders()),
            Option("Remove 1 {Blight}", () => Remove(land, 1, Blight), when: () => land.HasBlight));
    }
}
