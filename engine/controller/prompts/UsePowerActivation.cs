using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Offers a power for use. It stays on offer after the use, and is enabled again when a rule allows a repeat.</summary>
public partial class UsePowerActivation : Activation
{
    private List<PowerTargetController>? _powerTargetsWithinRange;
    private List<PowerTargetController>? _powerTargetChoices;
    private List<LandController>? _sourceLandChoices;

    public UsePowerActivation(GameController gameController, BaseController? source, PowerController power)
        : this(gameController, source, power, null)
    {
    }

    public UsePowerActivation(GameController gameController, BaseController? source, PowerCardController powerCard)
        : this(gameController, source, powerCard.PowerController, powerCard)
    {
    }

    private UsePowerActivation(GameController gameController, BaseController? source, PowerController power, PowerCardController? powerCard)
        : base(
            gameController,
            [.. source == null ? [] : new[] { source }, (BaseController?)powerCard ?? power],
            power.OwnerSpiritController is { } owner ? [owner] : null,
            isPersistent: false,
            isExclusive: false,
            isOptional: true,
            isGrowthIcon: false,
            skipToAutoResolve: false)
    {
        PowerToUse = power;
        PowerCardWithPower = powerCard;
        CountUses();
        CheckForExpiredRepeatEffects();
    }

    public PowerController PowerToUse { get; }

    /// <summary>None for an innate power.</summary>
    public PowerCardController? PowerCardWithPower { get; }
    public SpiritController? SpiritUsingPower => PowerToUse.OwnerSpiritController;

    /// <summary>Part of the identity: a use that is through is never taken for the next one.</summary>
    public int NumberOfTimesPowerUsedByThisActivation { get; private set; }

    // The answer.
    public PowerTargetController? SelectedPowerTarget { get; private set; }
    public Dictionary<ElementType, int>? ElementsInUse { get; private set; }

    /// <summary>Whether the power may spend energy for an effect that costs some.</summary>
    public bool ShouldSpendEnergy { get; private set; }

    /// <summary>The land from which the range is counted; without one, the nearest to the target.</summary>
    public LandController? SourceLand { get; private set; }

    public override string ActivationString => $"UsePower-{PowerToUse.Identifier}-{NumberOfTimesPowerUsedByThisActivation}-";
    public override bool ShouldConfigureWithUseActivationJournalEntry => true;
    public override bool DoesRequireViewToCallGiveInfo => true;
    public override bool DoesAffectIsland => true;
    public override bool ShouldCheckForContinueAfterActivation => true;

    public override string ToString() =>
        $"[{GetType().Name}: UsePower={PowerToUse.Identifier} Sources={SourceControllers?.ToCommaList()}, Enabled={IsEnabled}]";

    public override string ToFriendlyString()
    {
        string target = SelectedPowerTarget == null ? "" : $" on {SelectedPowerTarget.Title}";
        return $"[{SpiritUsingPower?.ShortTitle}] Use {PowerToUse.Title}{target}.";
    }

    /// <summary>A wrong target is kept, and the use then refused.</summary>
    public void GiveInfo(
        PowerTargetController? powerTarget,
        Dictionary<ElementType, int>? elementsInUse,
        bool shouldSpendEnergy,
        LandController? sourceLand = null,
        List<PowerTargetController>? extraTargets = null)
    {
        if (powerTarget == null || !PowerTargetChoices.Contains(powerTarget))
            Log.Warning(
                $"View called {GetType().Name}.{nameof(GiveInfo)} with powerTarget {powerTarget?.Identifier}, but that is not one of the choices: {ChoicesText}.");

        HasViewGivenInfo = true;
        SelectedPowerTarget = powerTarget;
        ElementsInUse = Rules.GetElementsInUseForPower(PowerToUse, elementsInUse);
        ShouldSpendEnergy = shouldSpendEnergy;
        SourceLand = sourceLand;
    }

    /// <summary>The target, the elements in use (none: all there are), and whether energy may be spent (unless told otherwise, it may).</summary>
    public override void TakeAnswer(IReadOnlyList<object?>? information) => GiveInfo(
        TakeFirst<PowerTargetController>(information),
        information?.ElementAtOrDefault(1) as Dictionary<ElementType, int>,
        information?.ElementAtOrDefault(2) as bool? ?? true);

    public override bool HasAnswer => FindTargetsInReach().Count > 0;

    public override IReadOnlyList<object> FindTargets(object choice) => FindTargetsInReach();

    public override void AnswerBy(IDecider decider) => GiveInfo(decider.Choose(this, FindTargetsInReach()), SpiritUsingPower?.Elements, shouldSpendEnergy: true);

    public override string? GetWarningOutput()
    {
        if (SelectedPowerTarget == null)
            return $"{nameof(SelectedPowerTarget)} is null";

        if (!PowerTargetChoices.Contains(SelectedPowerTarget))
            return $"{nameof(SelectedPowerTarget)} is {SelectedPowerTarget.Identifier}, which is not one of the choices: {ChoicesText}";

        // What is taken up again after loading has been paid for.
        if (!AllowIfDisabled && !CanPowerTargetBeChosen(SelectedPowerTarget, ElementsInUse))
            return $"{nameof(SelectedPowerTarget)} is {SelectedPowerTarget.Identifier}, for which the energy or the elements are missing";

        return null;
    }

    /// <summary>The cheap conditions come first: this is asked after every action of the game.</summary>
    public override bool ShouldBeEnabledNow()
    {
        UpdateChoices();

        return PowerToUse.Speed == IsCurrentState(StateType.FastPower)
            && !HasCardLeftPlay
            && Rules.IsPowerUsable(PowerToUse, SpiritUsingPower)
            && (!PayCostToRepeat || IsFirstUse || GetEnergyCostToRepeat() <= SpiritUsingPower!.Energy)
            && PowerTargetChoices.Count > 0;
    }

    public override void ConfigureWithUseActivationJournalEntry(UseActivationJournalEntry entry)
    {
        base.ConfigureWithUseActivationJournalEntry(entry);
        var elements = entry.ElementTypes?.GroupBy(element => element).ToDictionary(element => element.Key, element => element.Count());
        GiveInfo(FindPowerTargetController(entry.PowerTarget), elements, entry.ShouldSpendEnergy);
    }

    protected override void ClearAnswer()
    {
        base.ClearAnswer();
        SelectedPowerTarget = null;
        ElementsInUse = null;
        ShouldSpendEnergy = false;
        SourceLand = null;
    }

    /// <summary>A spirit may forget a card whose power it hasn't used yet.</summary>
    private bool HasCardLeftPlay => PowerCardWithPower is { OwnerLocationController: not { IsPlayArea: true } };

    private string ChoicesText => PowerTargetChoices.ToCommaList(selectPredicate: target => target.Identifier);

    private void CountUses() => NumberOfTimesPowerUsedByThisActivation = Rules.GetNumberOfPowerUsesThisTurn(PowerToUse, SpiritUsingPower);
}
