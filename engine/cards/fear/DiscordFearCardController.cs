/*
 * Adds strife at every terror level, and at the higher two turns it into damage among the
 * invaders. Levels 2 and 3 first run the level 1 effect to its end and only then search for
 * invaders with strife, so the strife just added counts. Level 2 deals all its damage in one call,
 * while level 3 goes land by land.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Each player adds 1 strife in a different land with at least 2 invaders.
/// II: The same. Then each invader takes 1 damage per strife that it has.
/// III: The same as I. Then each invader with strife damages the invaders of its land.
/// </summary>
public sealed class DiscordFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    /// <summary>
    /// With false, the inherited words make each player's strife a fear action of its own.
    /// </summary>
    public override bool UseSingleRuleAction => false;

    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return EachPlayerAddsStrife(source, "lands", land => land.NumberOfInvaders > 1, differentLands: true);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return Run(TerrorLevel1Effect(source));
        // Each invader is paired with its own number of strifes as damage: one with 2 strifes
        // takes 2, and those without are not in the list.
        yield return Do(Rules.DealDamage(
            source,
            damageAmountsBySource: null,
            new(FindInvadersWithStrife().Select(invader => KeyValuePair.Create((DamageTargetController)invader, invader.NumberOfStrifes)))));
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return Run(TerrorLevel1Effect(source));
        // The lands are fixed before any damage is dealt. Distinct keeps a land with several such
        // invaders from being listed more than once.
        var landsWithRelevantInvaders = FindInvadersWithStrife().Select(invader => invader.OwnerLandController).Distinct().ToList();
        yield return Run(Rules.SelectLocationsAndDoAction(
            source,
            landsWithRelevantInvaders.Contains,
            (landSource, land) => InvadersDealDamageInLand(landSource, (LandController)land),
            SelectLocationReason.DealDamage,
            eliminateOptions: true,
            criteriaDescription: "lands with Invaders with {Strife}"));
    }

    private static bool IsInvaderWithStrife(IslandPieceController piece) => piece.IsInvader && piece.HasStrife;

    private List<IslandPieceController> FindInvadersWithStrife() => Rules.FindIslandPieceControllers(IsInvaderWithStrife);

    /// <summary>
    /// Only invaders with strife deal damage, but any invader in the land can receive it, including
    /// the dealers. Two dealers with 2 and 3 damage give 5 to distribute, and one whose damage is
    /// null adds 0.
    /// </summary>
    private Routine InvadersDealDamageInLand(BaseController source, LandController targetLand)
    {
        // Built when the land is resolved, so it holds the invaders that are in play there at that
        // moment.
        var damage = new OrderedDictionary<DamageSourceController, int>(targetLand.IslandPieceControllersInPlay
            .Where(IsInvaderWithStrife)
            .Select(invader => KeyValuePair.Create((DamageSourceController)invader, invader.DamageToDeal ?? 0)));

        return Rules.DistributeDamage(
            source, damageSources: null, damage.Values.Sum(), targetLand, piece => piece.IsInvader, damageAmountsBySource: damage);
    }
}
