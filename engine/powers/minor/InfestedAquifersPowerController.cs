/*
 * Offers two options with separate conditions: the damage needs disease in the land, the infection
 * needs the right terrain. A wetland with disease meets both, and a land with neither disease nor
 * fitting terrain meets none.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>With diseases, 1 damage to each invader. Or in mountain or wetland, 1 fear and add 1 disease.</summary>
public sealed class InfestedAquifersPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option("1 Damage to each Invader", () => DamageEach(land, 1, Invader), when: () => land.HasDiseases),
            Option("1 {Fear}. Add 1 {Disease}", () => Run(Infest(land)), when: () => land.IsMountain || land.IsWetland));
    }

    /// <summary>
    /// The disease added here can meet the condition of the damage option at a later use.
    /// </summary>
    private Routine Infest(LandController land)
    {
        yield return Fear(1);
        yield return Add(land, 1, Disease);
    }
}
