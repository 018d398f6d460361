/*
 * Turns the Zezir in the land into damage, or draws more of them in. Their number is read when the
 * option runs: 3 Zezir give 3 damage.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>1 damage per Zezir, or gather up to 3 Zezir.</summary>
public sealed class CallToBloodshedPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option("1 Damage per {Zezir}", () => Damage(land.NumberOfZezir)),
            Option("Gather up to 3 {Zezir}", () => GatherUpTo(land, 3, Zezir)));
    }
}
