/*
 * Offers a hunt, open only with invaders in the land, or a push. Hunt pairs Zezir with invaders
 * one to one and deals all the damage in a single action.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Each Zezir deals 1 damage to a different invader. Or push up to 3 Zezir.</summary>
public sealed class VeilTheNightsHuntPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option("Each {Zezir} deals 1 Damage", () => Run(Hunt(land)), when: () => land.HasInvaders()),
            Option("Push up to 3 {Zezir}", () => PushUpTo(land, 3, Zezir)));
    }

    private Routine Hunt(LandController land)
    {
        var hunters = land.Zezir.ToList();
        IReadOnlyList<PieceController> prey = [.. land.Invaders];

        // Only with too few hunters is there something to choose: 2 hunters and 5 invaders let
        // Owner pick 2. Otherwise every invader is prey.
        if (hunters.Count < prey.Count)
        {
            yield return WithPieces(hunters.Count, prey, SelectPieceReason.DealDamage, _ => Handle.Done, "Invaders", decider: Owner);
            prey = ChosenPieces;
        }

        var damageByHunter = new OrderedDictionary<DamageSourceController, int> { [this] = 0 };
        var damageToPrey = new OrderedDictionary<DamageTargetController, int>();

        // Zip stops at the shorter list, so with 3 hunters and 2 prey the third hunter deals
        // nothing.
        foreach (var (hunter, invader) in hunters.Zip(prey.OfType<IslandPieceController>()))
        {
            damageByHunter.Add(hunter, 1);
            damageToPrey.Add(invader, 1);
        }

        yield return Do(Rules.DealDamage(
            Now.Source, damageByHunter, damageToPrey, targetLand: land, targetCriteria: piece => piece.IsInvader, maxNumberOfTargets: damageToPrey.Count));
    }
}
