using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>
/// Deals damage that has already been spread over its targets. All of them take their share first; only then do pieces die,
/// does a rule add more damage, does a land blight.
/// </summary>
public class DealDamageAction : GameAction
{
    private readonly List<LandController> _landsWhereDamageIsBeingDealt = [];

    public DealDamageAction(
        GameController gameController,
        IEnumerable<BaseController?> sources,
        OrderedDictionary<DamageSourceController, int>? damageAmountsBySource,
        OrderedDictionary<DamageTargetController, int> damageDistribution,
        bool setDamageInstead,
        LandController? targetLand,
        Func<IslandPieceController, bool>? targetCriteria,
        int? maxNumberOfTargets)
        : base(gameController, sources)
    {
        // Copies, since rules take sources and targets out of them.
        DamageAmountsBySource = damageAmountsBySource == null ? null : new(damageAmountsBySource);
        DamageDistribution = new(damageDistribution);
        SetDamageInstead = setDamageInstead;
        TargetLand = targetLand;
        TargetCriteria = targetCriteria;
        MaxNumberOfTargets = maxNumberOfTargets;
    }

    public OrderedDictionary<DamageSourceController, int>? DamageAmountsBySource { get; }
    public OrderedDictionary<DamageTargetController, int> DamageDistribution { get; }
    public DestroyPiecesAction? DestroyPiecesAction { get; private set; }

    /// <summary>Only recorded: the damage is added in any case.</summary>
    public bool SetDamageInstead { get; }

    /// <summary>Where a rule that increases the damage deals the rest; none for the whole island.</summary>
    public LandController? TargetLand { get; }

    /// <summary>Whom a rule that increases the damage may hit.</summary>
    public Func<IslandPieceController, bool>? TargetCriteria { get; }
    public int? MaxNumberOfTargets { get; }

    public IEnumerable<DamageSourceController>? DamageSources => DamageAmountsBySource?.Keys;
    public IEnumerable<DamageTargetController> DamageTargets => DamageDistribution.Keys;
    public IReadOnlyList<LandController> LandsWhereDamageIsBeingDealt => _landsWhereDamageIsBeingDealt;

    public override bool ShouldUseRoutines => false;
    public override bool ShouldCallBeforeAction => true;
    public override bool ShouldCallAfterAction => true;

    public void RemoveDamageTargets(Func<DamageTargetController, bool> criteria)
    {
        foreach (var target in DamageTargets.Where(criteria).ToList())
            DamageDistribution.Remove(target);
    }

    public int GetAmountOfDamageDealtToLand() => DamageDistribution.Where(share => share.Key.IsLand).Sum(share => share.Value);

    /// <summary>
    /// Invaders with strife lose one of it instead of hurting the land or the Zezir. What the other sources deal is
    /// then spread anew.
    /// </summary>
    public override Routine BeforeAction()
    {
        var quarrelling = FindSourcesHeldBackByStrife();

        if (quarrelling.Count == 0)
            yield break;

        foreach (var invader in quarrelling)
        {
            DamageAmountsBySource!.Remove(invader);
            yield return Do(Rules.RemoveTokens(this, [invader.Strifes.First()]));
        }

        yield return Do(Rules.CancelAction(this, this));
        int amount = DamageAmountsBySource!.Values.Sum();

        if (amount > 0)
            yield return Run(Rules.DistributeDamage(
                SourceController,
                damageSources: null,
                amount,
                TargetLand,
                TargetCriteria,
                directDamageTargets: [.. DamageTargets],
                maxNumberOfTargets: MaxNumberOfTargets,
                damageAmountsBySource: DamageAmountsBySource));
    }

    public override void DoAction()
    {
        foreach (var (target, amount) in DamageDistribution)
        {
            target.DamageTargetModel.SetDamageTaken(target.DamageTaken + amount);

            if (target is IslandPieceController { OwnerLandController: { } land } && !_landsWhereDamageIsBeingDealt.Contains(land))
                _landsWhereDamageIsBeingDealt.Add(land);
        }

        Record();
    }

    /// <summary>A cancelled action gets here as well: whatever took its place sees to the consequences.</summary>
    public override Routine AfterAction()
    {
        if (!IsSuccessful)
            yield break;

        DestroyPiecesAction = Rules.DestroyPiecesWithoutHealth(this, DamageTargets.OfType<IslandPieceController>());
        yield return Do(DestroyPiecesAction);
        yield return Run(DealDamageIncrease());

        if (FindBlightedLand() is { } land)
            yield return Run(Rules.AddBlight(this, land));
    }

    public override JournalEntry? FindMatchingMidRoutineJournalEntries() =>
        Rules.Journal.FindMidRoutineJournalEntries<DealDamageJournalEntry>(IsEntryOfThisDamage).FirstOrDefault();

    public override string ToFriendlyString(bool pastTense)
    {
        string damage = DamageDistribution.Count == 0
            ? "There are no targets to deal damage to!"
            : DamageDistribution.ToCommaList(selectPredicate: share => $"Deal {share.Value} damage to {share.Key.Identifier}");

        return _landsWhereDamageIsBeingDealt.Count == 0
            ? damage
            : $"[{_landsWhereDamageIsBeingDealt.ToCommaList(selectPredicate: land => land.Identifier)}] {damage}";
    }

    public override string ToString() =>
        $"[{GetType().Name}: DamageSources:=[{DamageSources.ToCommaList(selectPredicate: source => source.Identifier)}] "
        + $"DamageDistribution={DamageDistribution.ToCommaList(selectPredicate: share => $"{share.Key.Identifier} => {share.Value}")}]";

    private List<IslandPieceController> FindSourcesHeldBackByStrife()
    {
        if (DamageSources == null || !DamageTargets.Any(target => target is LandController or IslandPieceController { IsZezir: true }))
            return [];

        return [.. DamageSources.OfType<IslandPieceController>().Where(piece => piece.IsInvader && piece.HasStrife)];
    }

    private Routine DealDamageIncrease()
    {
        // The question uses the increase up: ask it once.
        int increase = Rules.GetDamageIncrease(SourceController, DamageSources?.ToList() ?? []);

        if (increase == 0)
            yield break;

        bool mayHitNoOthers = DamageDistribution.Count >= MaxNumberOfTargets;

        yield return Run(Rules.DistributeDamage(
            SourceController,
            damageSources: null,
            increase,
            TargetLand,
            TargetCriteria,
            directDamageTargets: mayHitNoOthers ? [.. DamageTargets] : null,
            maxNumberOfTargets: MaxNumberOfTargets,
            damageAmountsBySource: DamageAmountsBySource));
    }

    /// <summary>A land that was worn out before blights again only when it was really hit: a ravage also names it with 0 damage.</summary>
    private LandController? FindBlightedLand() =>
        DamageDistribution.Where(share => share.Value > 0).Select(share => share.Key).OfType<LandController>().FirstOrDefault(land => land.CurrentHealth <= 0);

    private void Record()
    {
        var amountsByIdentifier = new OrderedDictionary<string, int>();

        foreach (var (target, amount) in DamageDistribution)
            amountsByIdentifier[target.Identifier ?? ""] = amount;

        SetJournalIndex(Rules.Journal.RecordDealDamageJournalEntry(
            Game,
            SourceModel,
            FindSourceIdentifiers(),
            amountsByIdentifier.Keys,
            amountsByIdentifier,
            _landsWhereDamageIsBeingDealt.Select(land => land.Land),
            SetDamageInstead));
    }

    private bool IsEntryOfThisDamage(DealDamageJournalEntry entry) =>
        Equals(entry.Source, SourceModel)
        && entry.DamageSourceIdentifiers.AreSame(FindSourceIdentifiers())
        && entry.DamageTargetIdentifiers.AreSame(DamageTargets.Select(target => target.Identifier ?? ""));

    private List<string>? FindSourceIdentifiers() => DamageSources?.Select(source => source.Identifier ?? "").ToList();
}
