namespace Quillmarsh.Emberveil.Engine.Controller;

// The targets on offer. They are worked out when they are read: most prompts are asked only whether they are enabled.
public partial class UsePowerActivation
{
    private readonly List<(PowerTargetController Target, int? EnergyCost, BaseController Source)> _extraPowerTargets = [];

    public IReadOnlyList<PowerTargetController> PowerTargetChoices => _powerTargetChoices ??= FindTargetChoices();
    public IReadOnlyList<PowerTargetController> PowerTargetsWithinRange => _powerTargetsWithinRange ??= PowerToUse.GetPowerTargetChoices();
    public IReadOnlyList<LandController> SourceLandChoices => _sourceLandChoices ??= PowerToUse.GetViableSourceLandsForPower();

    /// <summary>Targets that other rules add, each perhaps for some energy.</summary>
    public IReadOnlyList<(PowerTargetController Target, int? EnergyCost, BaseController Source)> ExtraPowerTargets => _extraPowerTargets;

    /// <summary>Nothing but the extra targets can be chosen.</summary>
    public bool ExtraTargetsOnly { get; private set; }

    /// <summary>The position has changed, or the rules that add targets have.</summary>
    public void UpdateChoices()
    {
        _powerTargetChoices = null;
        _powerTargetsWithinRange = null;
        _sourceLandChoices = null;
    }

    /// <summary>Takes the place of all extra targets there were, whoever had added them.</summary>
    public void AddPowerTargets(BaseController source, IEnumerable<PowerTargetController> powerTargets, int? energyCost, bool extraTargetsOnly)
    {
        ExtraTargetsOnly = extraTargetsOnly;
        _extraPowerTargets.Clear();
        _extraPowerTargets.AddRange(powerTargets.Select(target => (target, energyCost, source)));
        UpdateChoices();
    }

    public void RemovePowerTargets(BaseController source, bool clearExtraTargetsOnly)
    {
        if (clearExtraTargetsOnly)
            ExtraTargetsOnly = false;

        _extraPowerTargets.RemoveAll(extra => extra.Source == source);
        UpdateChoices();
    }

    /// <summary>None for a target that the power reaches anyway.</summary>
    public int? GetEnergyCostForPowerTarget(PowerTargetController target)
    {
        if (_extraPowerTargets.Count == 0 || PowerTargetsWithinRange.Contains(target))
            return null;

        return _extraPowerTargets.Where(extra => extra.Target == target).Sum(extra => extra.EnergyCost ?? 0) is > 0 and var cost ? cost : null;
    }

    /// <summary>The spirit must be able to pay for the target and for the repeat together, and have the elements to reach so far.</summary>
    public bool CanPowerTargetBeChosen(PowerTargetController target, Dictionary<ElementType, int>? elementsInUse)
    {
        int cost = GetEnergyCostToRepeat() + (GetEnergyCostForPowerTarget(target) ?? 0);

        return PowerTargetChoices.Contains(target)
            && (cost <= 0 || cost <= SpiritUsingPower?.Energy)
            && Rules.DoesPowerMeetElementalThreshold(PowerToUse, target, elementsInUse, null);
    }

    /// <summary>With all the elements that the spirit has.</summary>
    public List<PowerTargetController> FindTargetsInReach()
    {
        var elements = SpiritUsingPower?.Elements;
        return [.. PowerTargetChoices.Where(target => CanPowerTargetBeChosen(target, elements))];
    }

    private List<PowerTargetController> FindTargetChoices()
    {
        var extra = _extraPowerTargets.Select(target => target.Target);

        if (ExtraTargetsOnly)
            return [.. extra];

        return _extraPowerTargets.Count == 0 ? [.. PowerTargetsWithinRange] : [.. PowerTargetsWithinRange.Union(PowerToUse.GetPowerTargetChoices(extra))];
    }
}
