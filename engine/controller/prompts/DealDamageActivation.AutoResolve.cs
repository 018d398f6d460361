namespace Quillmarsh.Emberveil.Engine.Controller;

// Who can be hit, how hard, and the answer that the prompt gives by itself when there is nothing to decide.
public partial class DealDamageActivation
{
    /// <summary>The targets that can still take damage beside what is already dealt out.</summary>
    public List<DamageTargetController> GetViableDamageTargets(OrderedDictionary<DamageTargetController, int>? existingDamageDistribution) =>
        [.. DamageTargets.Where(target => IsTargetViableForDamage(target, existingDamageDistribution))];

    public bool IsTargetViableForDamage(DamageTargetController target, OrderedDictionary<DamageTargetController, int>? existingDamageDistribution)
    {
        if (!DamageTargets.Contains(target))
            return false;

        int share = 0;

        if (existingDamageDistribution != null && !existingDamageDistribution.TryGetValue(target, out share) && existingDamageDistribution.Count >= MaxNumberOfTargets)
            return false;

        return target.CurrentHealth > share && GetDamageLeftFor(target, existingDamageDistribution) > 0;
    }

    /// <summary>
    /// Nobody damages himself: a target that is also a source, and given here as one, takes at most what the others deal and
    /// what rules have added to the damage.
    /// </summary>
    public int GetRemainingDamageToAllocate(
        OrderedDictionary<DamageTargetController, int>? existingDamageDistribution, IEnumerable<DamageSourceController>? sourcesToExclude)
    {
        int left = FullDamageAmount - (existingDamageDistribution?.Values.Sum() ?? 0);

        if (DamageAmountsBySource == null || sourcesToExclude == null)
            return left;

        int most = Math.Max(FullDamageAmount, DamageAmountsBySource.Values.Sum());

        foreach (var source in sourcesToExclude)
        {
            most -= DamageAmountsBySource.GetValueOrDefault(source);

            if (source is DamageTargetController target)
                most -= existingDamageDistribution?.GetValueOrDefault(target) ?? 0;
        }

        return Math.Max(0, Math.Min(left, most));
    }

    public override bool ShouldAutoResolve()
    {
        var viable = GetViableDamageTargets(null);

        return viable.Count switch
        {
            // Nothing to choose, but what was dealt out in advance still has to be dealt.
            0 => DamageTargets.Count > 0 && _distributionInAdvance != null,
            1 => true,
            _ => viable.Sum(target => target.CurrentHealth) <= FullDamageAmount || (!IsOptional && AreAllTheSame(viable)),
        };
    }

    public override bool ShouldAskViewForAutoResolve() => AreAllTheSame(GetViableDamageTargets(null));

    /// <summary>Kills the toughest pieces that it can, then wounds the weakest of the others.</summary>
    public override void AutoResolve()
    {
        var distribution = new OrderedDictionary<DamageTargetController, int>();
        var victim = FindVictims().MaxBy(target => target.MaxHealth);

        while (victim != null)
        {
            distribution.Add(victim, GetHealth(victim));
            victim = FindVictims().MaxBy(GetHealth);
        }

        while (FindUnhurt().MinBy(GetHealth) is { } weakest)
            distribution.Add(weakest, Math.Min(GetHealth(weakest), GetDamageLeftFor(weakest, distribution)));

        GiveInfo(distribution);

        IEnumerable<DamageTargetController> FindUnhurt() =>
            GetViableDamageTargets(distribution).Where(target => !distribution.ContainsKey(target) && GetHealth(target) > 0);

        IEnumerable<DamageTargetController> FindVictims() => FindUnhurt().Where(target => GetHealth(target) <= GetDamageLeftFor(target, distribution));
    }

    private int GetHealth(DamageTargetController target) => target.GetCurrentHealth(IsDamagePretend);

    private int GetDamageLeftFor(DamageTargetController target, OrderedDictionary<DamageTargetController, int>? distribution) =>
        GetRemainingDamageToAllocate(distribution, target is DamageSourceController source ? [source] : null);

    private bool AreAllTheSame(List<DamageTargetController> targets) =>
        targets.Count > 0 && targets.All(target => target is IslandPieceController) && Rules.AreAllPiecesTheSame(targets.Cast<IslandPieceController>());
}
