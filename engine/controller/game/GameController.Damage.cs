namespace Quillmarsh.Emberveil.Engine.Controller;

// Damage as rules order it: an amount in a land, which the player spreads over the pieces there.
public partial class GameController
{
    private const string NoDamageTargets = "There are no damage targets to which damage can be distributed, so no damage was dealt.";

    public List<DamageTargetController> DamageTargets => [.. IslandPieceControllers, .. IslandController.LandControllers];

    /// <summary>Without criteria only invaders are hit, without a land those of the whole island. Targets given directly replace both.</summary>
    public Routine DistributeDamage(
        BaseController? source,
        IEnumerable<DamageSourceController>? damageSources,
        int amount,
        LandController? targetLand = null,
        Func<IslandPieceController, bool>? targetCriteria = null,
        IEnumerable<DamageTargetController>? directDamageTargets = null,
        bool removeInsteadOfDestroy = false,
        List<DealDamageAction>? storedResults = null,
        OrderedDictionary<DamageTargetController, int>? damageDistribution = null,
        GameAction? sourceAction = null,
        List<BaseController>? additionalSources = null,
        bool setDamageInstead = false,
        int? maxNumberOfTargets = null,
        OrderedDictionary<DamageSourceController, int>? damageAmountsBySource = null)
    {
        targetCriteria ??= piece => piece.IsInvader;
        damageAmountsBySource ??= ShareAmount(damageSources, amount);
        var sources = damageAmountsBySource?.Keys.ToList();
        bool isPretend = sources != null && AskIfDamageShouldBePretend(source, sources, setDamageInstead);
        var targets = FindDamageTargets(directDamageTargets, targetLand, targetCriteria, isPretend);

        if (targets.Count == 0 || amount <= 0)
        {
            Log.Debug(targets.Count == 0 ? NoDamageTargets : "The damage amount was 0, so no damage was dealt.");
            yield break;
        }

        // The question uses the increase up: ask it only for damage that is dealt.
        if (sources != null && damageDistribution == null)
            amount += GetDamageIncrease(source, sources);

        var prompts = new List<DealDamageActivation>();

        yield return Run(ActivateDealDamage(
            [.. source == null ? [] : new[] { source }, .. additionalSources ?? []],
            damageAmountsBySource,
            targets,
            amount,
            prompts,
            decisionMakers: null,
            damageDistribution,
            sourceAction,
            setDamageInstead,
            isPretend,
            targetLand,
            targetCriteria,
            maxNumberOfTargets));

        if (prompts.FirstOrDefault()?.DealDamageAction is { } damage)
            storedResults?.Add(damage);
    }

    /// <summary>Appends the source action to the sources of the caller.</summary>
    public Routine ActivateDealDamage(
        List<BaseController> sources,
        OrderedDictionary<DamageSourceController, int>? damageAmountsBySource,
        IEnumerable<DamageTargetController> damageTargets,
        int amount,
        List<DealDamageActivation>? storedResults,
        IEnumerable<SpiritController>? decisionMakers,
        OrderedDictionary<DamageTargetController, int>? damageDistribution,
        GameAction? sourceAction,
        bool setDamageInstead,
        bool isDamagePretend,
        LandController? targetLand,
        Func<IslandPieceController, bool>? targetCriteria,
        int? maxNumberOfTargets)
    {
        if (sourceAction != null)
            sources.Add(sourceAction);

        var activation = new DealDamageActivation(
            this,
            sources,
            decisionMakers,
            damageAmountsBySource,
            damageTargets,
            amount,
            damageDistribution,
            setDamageInstead,
            isDamagePretend,
            targetLand,
            targetCriteria,
            maxNumberOfTargets);

        // Nobody could answer it: a piece alone in its land, for instance, never damages itself.
        if (activation.GetViableDamageTargets(null).Count == 0 && !activation.ShouldAutoResolve())
        {
            Log.Debug(NoDamageTargets);
            yield break;
        }

        storedResults?.Add(activation);
        yield return Run(ActivateExclusive(sources.FirstOrDefault(), [activation]));
    }

    /// <summary>
    /// None when all of them are alive. Who has already left the game stays out: losing the health that a land lent it must
    /// not kill it, and scare the invaders, a second time.
    /// </summary>
    internal DestroyPiecesAction? DestroyPiecesWithoutHealth(BaseController source, IEnumerable<IslandPieceController> pieces) =>
        DestroyPieces(source, pieces.Where(piece => piece.CurrentHealth <= 0 && piece.OwnerLocationController is { IsOutOfGame: false }).ToList());

    private static OrderedDictionary<DamageSourceController, int>? ShareAmount(IEnumerable<DamageSourceController>? damageSources, int amount)
    {
        if (damageSources == null)
            return null;

        var amounts = new OrderedDictionary<DamageSourceController, int>();

        foreach (var damageSource in damageSources)
            amounts[damageSource] = amount;

        return amounts;
    }

    private List<DamageTargetController> FindDamageTargets(
        IEnumerable<DamageTargetController>? directDamageTargets, LandController? targetLand, Func<IslandPieceController, bool> targetCriteria, bool isPretend)
    {
        if (directDamageTargets != null)
            return [.. directDamageTargets.Where(target => target is not IslandPieceController piece || piece.IsOnIsland)];

        return targetLand != null
            ? [.. targetLand.IslandPieceControllersInPlay.Where(CanBeHit)]
            : [.. FindIslandPieceControllers(CanBeHit)];

        bool CanBeHit(IslandPieceController piece) => !(isPretend && piece.IsPretendDestroyed) && targetCriteria(piece);
    }
}
