/*
 * Carries out one use of a power on a chosen target. DoActionRoutine marks the power as resolving,
 * asks for a second land if the power needs two, runs the power, lifts the mark and records the
 * use. The second land must be known before the power runs, because it is passed along as an extra
 * target. Meanwhile AddDeed collects what happens because of the use.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A spirit uses one of its powers. Everything that the power does has this action as its source.</summary>
public class UsePowerAction : SpiritAction
{
    /// <summary>
    /// Filled through AddDeed in the order of the calls. Deeds shows this same list, so a reader
    /// holding it sees later additions too.
    /// </summary>
    private readonly List<BaseController> _deeds = [];

    /// <summary>Extra targets are not kept: the second land is asked for during the use.</summary>
    public UsePowerAction(
        GameController gameController,
        BaseController? source,
        SpiritController? spirit,
        PowerController power,
        PowerTargetController target,
        Dictionary<ElementType, int>? elementsInUse,
        BaseModel? repeatSource,
        bool shouldSpendEnergy,
        LandController? sourceLand,
        List<PowerTargetController>? extraTargets)
        : base(gameController, source)
    {
        SpiritUsingPower = spirit;
        PowerToUse = power;
        PowerTarget = target;
        ElementsInUse = elementsInUse;
        RepeatSource = repeatSource;
        ShouldSpendEnergy = shouldSpendEnergy;
        SourceLand = sourceLand;
    }

    public SpiritController? SpiritUsingPower { get; }
    public PowerController PowerToUse { get; }
    public PowerTargetController PowerTarget { get; }
    public Dictionary<ElementType, int>? ElementsInUse { get; }

    /// <summary>What allowed the repeat; none for the first use of the turn.</summary>
    public BaseModel? RepeatSource { get; }
    public bool IsBeingRepeated => RepeatSource != null;
    public bool ShouldSpendEnergy { get; }
    public LandController? SourceLand { get; }
    public List<PowerTargetController>? ExtraPowerTargets { get; private set; }

    /// <summary>What has been done and asked because of the use until now. None when the power finds nothing to do.</summary>
    public IReadOnlyList<BaseController> Deeds => _deeds;
    /// <summary>
    /// Null when the use was started by something other than such an activation.
    /// </summary>
    public UsePowerActivation? UsePowerActivation => SourceController as UsePowerActivation;
    /// <summary>
    /// The power stands as the model here, not the source that started the use.
    /// </summary>
    public override BaseModel? BaseModel => PowerToUse.BaseModel;

    public override bool ShouldSaveAfterAction() => true;

    public override string ToString() =>
        $"[{GetType().Name}: Source: {SourceString}, PowerToUse:{PowerToUse.Identifier}, PowerTarget: {PowerTarget.Identifier}]";

    public override string ToFriendlyString(bool pastTense) =>
        $"{SpiritUsingPower?.Title} {(pastTense ? "used" : "uses")} {PowerToUse.Title} on {PowerTarget.Title}.";

    public override Routine DoActionRoutine()
    {
        // Set before the second land is asked for, so the power already counts as resolving during
        // that choice.
        PowerToUse.SetIsResolving(true);

        if (PowerToUse.TargetType == TargetType.TwoLands && PowerTarget is LandController land)
            yield return Run(SelectSecondLand(land));

        // ExtraPowerTargets is null unless a second land was chosen just above.
        yield return Run(PowerToUse.UsePower(this, PowerTarget, ElementsInUse, ShouldSpendEnergy, SourceLand, ExtraPowerTargets));
        PowerToUse.SetIsResolving(false);

        // A use without a spirit leaves no journal entry. RepeatSource goes into the entry, which
        // tells a repeat from a first use.
        if (SpiritUsingPower != null)
            SetJournalIndex(Journal.RecordUsePowerJournalEntry(SpiritUsingPower.Spirit, PowerToUse.Power, RepeatSource));
    }

    internal void AddDeed(BaseController deed) => _deeds.Add(deed);

    /// <summary>
    /// Offers the power's possible lands except the first and stores the choice in
    /// ExtraPowerTargets.
    /// </summary>
    private Routine SelectSecondLand(LandController firstLand)
    {
        // The secondary range is worked out from both the source land and the first land. Without
        // a source land it stays null, and no range is imposed on the choices.
        int? range = SourceLand == null ? null : PowerToUse.GetSecondaryRangeForPower(this, SourceLand, firstLand);
        // The first land is taken out so that the same land can't be chosen twice.
        var choices = PowerToUse.GetPowerTargetChoices(overrideRange: range).OfType<LandController>().Where(land => land != firstLand).ToList();
        // Filled by the activation and read afterwards; this list is the way the answer comes back
        // from the routine.
        var prompts = new List<SelectLocationActivation>();

        yield return Run(Rules.ActivateSelectLocation(
            this, SpiritUsingPower == null ? null : [SpiritUsingPower], choices, SelectLocationReason.ExtraPowerTarget, prompts));

        // If no land was selected, the extra targets stay null and the power is used on the first
        // land alone.
        if (Rules.GetSelectedLand(prompts) is { } secondLand)
            ExtraPowerTargets = [secondLand];
    }
}
