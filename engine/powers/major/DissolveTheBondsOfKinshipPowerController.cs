using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// Replace 1 city with 2 explorers, 1 town and 1 Zezir with 1 each. Push all explorers to as many lands as possible. 3 fire, 2 animal: before
/// the push, explorers fight against towns and cities.
/// </summary>
public sealed class DissolveTheBondsOfKinshipPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        ActAsThePower();
        yield return ReplaceWithExplorers(land, City, 2);
        yield return ReplaceWithExplorers(land, Town, 1);
        yield return ReplaceWithExplorers(land, Zezir, 1);

        if (Threshold())
            yield return Run(LetInvadersFight(land));

        yield return Run(Rules.ActivatePushPiecesToDifferentLands(Now.Source, land, IslandPieceType.Explorer, distributeEvenly: false));
    }

    private Handle ReplaceWithExplorers(LandController land, PieceKind kind, int number) => WithPieces(
        1,
        land.PieceControllersInPlay.Where(kind.Includes),
        SelectPieceReason.ReplacePiece,
        piece => Replace(piece, number, Explorer),
        kind.Text,
        decider: Owner);

    /// <summary>Both sides strike at once. Each explorer dies of 1 damage, so the player only spreads what explorers deal.</summary>
    private Routine LetInvadersFight(LandController land)
    {
        var buildings = land.Towns.Concat(land.Cities).ToList();
        var woundedExplorers = land.Explorers.Take(buildings.Sum(GetDamage));
        var amountsBySource = land.Invaders.Select(invader => KeyValuePair.Create((DamageSourceController)invader, GetDamage(invader)));

        return Rules.DistributeDamage(
            Now.Source,
            damageSources: null,
            land.Explorers.Sum(GetDamage),
            land,
            directDamageTargets: buildings,
            damageDistribution: new(woundedExplorers.Select(explorer => KeyValuePair.Create((DamageTargetController)explorer, 1))),
            damageAmountsBySource: new(amountsBySource.Prepend(KeyValuePair.Create((DamageSourceController)this, 0))));
    }

    private static int GetDamage(IslandPieceController invader) => invader.DamageToDeal ?? 0;
}
