/*
 * Holds a damage prompt from the question to the dealing of the damage. An answer reaches GiveInfo
 * from a view through TakeAnswer or from a decider through AnswerBy; IsLegal checks it as a whole,
 * and only an accepted one is merged with the amounts fixed beforehand. ClearAnswer goes back to
 * those amounts alone. DoActivation then hands DamageDistribution to the rules and keeps the
 * resulting action for later readers. GetWarningOutput tells whether an answer is still owed, so
 * an answer must be accepted first unless the prompt is optional.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Spreads an amount of damage over the pieces that may be hit.</summary>
public partial class DealDamageActivation : Activation
{
    /// <summary>
    /// The amounts fixed before the question. DamageDistribution refers to this same object until
    /// an answer is accepted, so it must not be changed in place: ClearAnswer relies on it to undo
    /// an answer.
    /// </summary>
    private readonly OrderedDictionary<DamageTargetController, int>? _distributionInAdvance;
    /// <summary>
    /// Needed beside DamageDistribution, which can be filled by amounts fixed in advance and so
    /// cannot show whether somebody has answered.
    /// </summary>
    private bool _isAnswered;

    public DealDamageActivation(
        GameController gameController,
        IEnumerable<BaseController> sources,
        IEnumerable<SpiritController>? decisionMakers,
        OrderedDictionary<DamageSourceController, int>? damageAmountsBySource,
        IEnumerable<DamageTargetController> damageTargets,
        int? damageAmount,
        OrderedDictionary<DamageTargetController, int>? damageDistribution,
        bool setDamageInstead,
        bool isDamagePretend,
        LandController? targetLand,
        Func<IslandPieceController, bool>? targetCriteria,
        int? maxNumberOfTargets)
        : base(gameController, sources, decisionMakers, isPersistent: false, isExclusive: false, isOptional: false, isGrowthIcon: false, skipToAutoResolve: false)
    {
        DamageAmountsBySource = damageAmountsBySource;
        DamageTargets = [.. damageTargets];
        // An explicit amount wins over the sources. Without one the sources are added up, so
        // amounts of 2 and 1 give 3, and with neither the amount is 0.
        FullDamageAmount = damageAmount ?? damageAmountsBySource?.Values.Sum() ?? 0;
        _distributionInAdvance = DamageDistribution = damageDistribution;
        SetDamageInstead = setDamageInstead;
        IsDamagePretend = isDamagePretend;
        TargetLand = targetLand;
        TargetCriteria = targetCriteria;
        MaxNumberOfTargets = maxNumberOfTargets;
    }

    public DealDamageActivation(
        GameController gameController,
        BaseController source,
        IEnumerable<SpiritController>? decisionMakers,
        OrderedDictionary<DamageSourceController, int>? damageAmountsBySource,
        IEnumerable<DamageTargetController> damageTargets,
        int? damageAmount,
        OrderedDictionary<DamageTargetController, int>? damageDistribution,
        bool setDamageInstead,
        bool isDamagePretend,
        LandController? targetLand,
        Func<IslandPieceController, bool>? targetCriteria,
        int? maxNumberOfTargets,
        bool isOptional)
        : this(
            gameController, [source], decisionMakers, damageAmountsBySource, damageTargets, damageAmount, damageDistribution, setDamageInstead, isDamagePretend,
            targetLand, targetCriteria, maxNumberOfTargets)
    {
    }

    public OrderedDictionary<DamageSourceController, int>? DamageAmountsBySource { get; }
    public IReadOnlyList<DamageTargetController> DamageTargets { get; }

    /// <summary>What was dealt out before the question was asked, and the answer.</summary>
    public OrderedDictionary<DamageTargetController, int>? DamageDistribution { get; private set; }
    public int FullDamageAmount { get; }

    /// <summary>None until the prompt was used.</summary>
    public DealDamageAction? DealDamageAction { get; private set; }
    public bool SetDamageInstead { get; }

    /// <summary>The prompt's own answer counts the pretended damage, too.</summary>
    public bool IsDamagePretend { get; }
    public LandController? TargetLand { get; }
    public Func<IslandPieceController, bool>? TargetCriteria { get; }
    public int? MaxNumberOfTargets { get; }

    public IEnumerable<DamageSourceController>? DamageSources => DamageAmountsBySource?.Keys;
    public int DamageAmount => FullDamageAmount;

    public override string ActivationString =>
        $"DealDamage-{FullDamageAmount}-{DamageSources.ToCommaList(selectPredicate: source => source.Identifier)}-{ListOfTargets}";

    public override bool DoesRequireViewToCallGiveInfo => !ShouldAutoResolve();
    public override bool CanAutoResolve => true;
    public override bool DoesAffectIsland => true;

    public override string? GetWarningOutput()
    {
        if (DamageTargets.Count == 0)
            return "DamageTargets is null";

        // An optional prompt may stay unanswered. An accepted but empty distribution counts as an
        // answer, because the flag is tested and not the content.
        return _isAnswered || IsOptional ? null : "DamageDistribution is null";
    }

    public override bool ShouldSkipIfUseActivationJournalEntryExists(Model.UseActivationJournalEntry entry) => true;

    /// <summary>
    /// The smaller of the two numbers is shown: 5 targets with a maximum of 3 read as 3 targets.
    /// Without a maximum the count of targets stands.
    /// </summary>
    public override string ToFriendlyString() =>
        $"Distribute {FullDamageAmount} damage between {Math.Min(DamageTargets.Count, MaxNumberOfTargets ?? int.MaxValue)} targets.";

    public override string ToString() =>
        $"{GetType().Name}: DamageSources=[{DamageSources.ToCommaList(selectPredicate: source => source.Identifier)}], "
        + $"DamageTargets=[{ListOfTargets}], DamageAmount={FullDamageAmount}]";

    public void GiveInfo(OrderedDictionary<DamageTargetController, int>? damageDistribution)
    {
        // A missing answer returns before ClearAnswer, so an answer accepted earlier stays in
        // force here unless AutoResolve replaces it.
        if (damageDistribution == null)
        {
            if (SkipToAutoResolve)
                AutoResolve();
            else
                Log.Error("DamageDistribution was null");

            return;
        }

        // Clearing comes before the check, so a rejected answer also removes the one before it and
        // leaves only the amounts fixed in advance.
        ClearAnswer();

        if (!IsLegal(damageDistribution))
            return;

        // A new dictionary is built so that the additions below do not reach
        // _distributionInAdvance. Otherwise a second answer would be added on top of the first.
        DamageDistribution = new(_distributionInAdvance ?? []);

        // Amounts for the same target add up. With 1 for A in advance, an answer of 2 for A and 1
        // for B gives A 3 and B 1.
        foreach (var (target, amount) in damageDistribution)
            DamageDistribution[target] = DamageDistribution.GetValueOrDefault(target) + amount;

        _isAnswered = HasViewGivenInfo = true;
    }

    public override void TakeAnswer(IReadOnlyList<object?>? information) =>
        GiveInfo(TakeFirst<OrderedDictionary<DamageTargetController, int>>(information));

    public override IReadOnlyList<object> FindChoices() => GetViableDamageTargets(null);

    public override void AnswerBy(IDecider decider) => decider.DistributeDamage(this);

    protected override void ClearAnswer()
    {
        base.ClearAnswer();
        _isAnswered = false;
        DamageDistribution = _distributionInAdvance;
    }

    protected override Routine DoActivation()
    {
        RecordUseActivationJournalEntry();
        DeactivateSelf();

        // The prompt adds itself to the sources of the damage. The action is stored before it is
        // run, so it can already be read while the damage is being dealt. Without any distribution
        // an empty one is passed on.
        DealDamageAction = Rules.DealDamage(
            [.. (SourceControllers ?? []).OfType<BaseController>(), this],
            DamageAmountsBySource,
            DamageDistribution ?? [],
            SetDamageInstead,
            TargetLand,
            TargetCriteria,
            MaxNumberOfTargets);

        yield return Do(DealDamageAction);
    }

    private string ListOfTargets => DamageTargets.ToCommaList(selectPredicate: target => target.Identifier);

    /// <summary>
    /// Collects the faults instead of stopping at the first, so one bad answer can log several
    /// warnings. Dealing out less than the full amount is legal: with 3 available, a sum of 2
    /// passes and a sum of 4 fails.
    /// </summary>
    private bool IsLegal(OrderedDictionary<DamageTargetController, int> answer)
    {
        int sum = answer.Values.Sum();
        List<string> faults = [.. answer.Keys.Except(DamageTargets).Select(
            stranger => $"{stranger.Identifier}, which is not a valid DamageTarget. Choices: [{ListOfTargets}]")];

        if (sum > FullDamageAmount)
            faults.Add($"more total damage ({sum}) to distribute than is available ({FullDamageAmount})! Not assigning any damage.");

        // Tested apart from the sum, since 5 and -2 add up to a harmless looking 3.
        if (answer.Values.Any(amount => amount < 0))
            faults.Add("an amount below 0! Not assigning any damage.");

        // Without a maximum this comparison is false, so the number of targets is not limited.
        if (answer.Count > MaxNumberOfTargets)
            faults.Add($"more targets ({answer.Count}) than may be hit ({MaxNumberOfTargets})! Not assigning any damage.");

        foreach (string fault in faults)
            Log.Warning($"The view called {GetType().Name}.{nameof(GiveInfo)} with {fault}");

        return faults.Count == 0;
    }
}
