using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>4 damage in each of 2 lands. 4 fire: 4 more in one of them. 4 water: the same.</summary>
public sealed class FireAndFloodPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        // There may be no second land within range.
        List<LandController> lands = [land, .. Now.ExtraTargets?.OfType<LandController>() ?? []];
        var additions = new List<SelectLocationActivation>();

        for (int option = 0; option < PowerElementOptions.Count; option++)
            if (Threshold(option))
                yield return Run(Rules.ActivateSelectLocation(
                    Now.Source, [Owner], lands, SelectLocationReason.AdditionalDamage, additions, associatedAmount: _ => 4));

        yield return InLands(
            null,
            lands,
            SelectLocationReason.DealDamage,
            other => Damage(4 + (4 * additions.Count(addition => addition.SelectedLocation == other))),
            "target lands");
    }
}
