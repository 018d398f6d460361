using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public abstract class Activation : BaseControllerSourced
{
    protected Activation(GameController gameController, BaseController? source, IEnumerable<SpiritController>? decisionMakers, bool isPersistent, bool isExclusive, bool isOptional, bool isGrowthIcon, bool skipToAutoResolve) : this(gameController, source is null ? [] : new[] { source }, decisionMakers, isPersistent, isExclusive, isOptional, isGrowthIcon, skipToAutoResolve) { }
    protected Activation(GameController gameController, IEnumerable<BaseController> sources, IEnumerable<SpiritController>? decisionMakers, bool isPersistent, bool isExclusive, bool isOptional, bool isGrowthIcon, bool skipToAutoResolve) : base(gameController, sources) { }
    public int InstanceNumber { get; }
    public IReadOnlyList<SpiritController> DecisionMakers { get; }
    public bool IsEnabled { get; }
    public bool AllowIfDisabled { get; set; }
    public bool IsPersistent { get; }
    public bool IsWatchingActions { get; }
    public bool IsExclusive { get; }
    public virtual bool IsOptional { get; }
    public Func<Activation, bool>? DoNotDisable { get; set; }
    public ActivationGroup? ActivationGroup { get; }
    public bool IsGrouped => ActivationGroup != null;
    public virtual bool HasViewGivenInfo { get; set; }
    public bool IsProceeding { get; }
    public bool IsWaiting { get; }
    public bool ViewWillCallProceed { get; set; }
    public bool IsActivated { get; }
    public bool ShouldRecordUseActivationJournalEntry { get; set; }
    public bool ShouldRecordUseActivationJournalEntryIfDeactivated { get; set; }
    public bool IsGrowthIcon { get; }
    public bool SkipToAutoResolve { get; }
    public int NumberOfTimesUsed { get; protected set; }
    public UseActivationJournalEntry? UseActivationJournalEntry { get; }
    public bool CanBeUsedByView => throw new NotImplementedException();
    public override BaseModel? BaseModel => SourceModel;
    public abstract string ActivationString { get; }
    public virtual bool ShouldConfigureWithUseActivationJournalEntry => false;
    public virtual bool DoesRequireViewToCallGiveInfo => false;
    public virtual bool CanAutoResolve => false;
    public virtual bool DoesAffectIsland => false;
    public virtual bool ShouldCheckForContinueAfterActivation => false;
    public virtual string? GetWarningOutput() => null;
    public virtual void OnDeactivation() { }
    public virtual bool ShouldBeEnabledNow() => true;
    protected abstract Routine DoActivation();
    public virtual string ToFriendlyString() => throw new NotImplementedException();
    public virtual bool ShouldAutoResolve() => false;
    public virtual void AutoResolve() { }
    public virtual bool ShouldAskViewForAutoResolve() => false;
    public virtual void ConfigureWithUseActivationJournalEntry(UseActivationJournalEntry entry) => throw new NotImplementedException();
    public virtual bool ShouldSkipIfUseActivationJournalEntryExists(UseActivationJournalEntry entry) => false;
    public virtual bool ShouldSaveAfterActivation() => false;
    public Routine Proceed() => throw new NotImplementedException();
    public void EvaluateIsEnabled() => throw new NotImplementedException();
    public bool BaseShouldBeEnabledNow() => throw new NotImplementedException();
    public bool IsReadyToProceed() => GetWarningOutput() == null;
    public void SetEnabled(BaseController? source, bool enabled, bool silent = false) => throw new NotImplementedException();
    public bool IsDisabledBy(BaseController source) => throw new NotImplementedException();
    public bool IsDisabledBySomeSource(Func<BaseController, bool>? criteria = null) => throw new NotImplementedException();
    public void EnableSelf() => throw new NotImplementedException();
    public void DisableSelf() => throw new NotImplementedException();
    public void DeactivateSelf() => throw new NotImplementedException();
    public void OnBaseDeactivation() => throw new NotImplementedException();
    public void AddResponse(Func<Activation?, Routine?>? response, int? usesBeforeResponse = null) => throw new NotImplementedException();
    protected void RecordUseActivationJournalEntry(PowerTargetController? powerTarget = null, IEnumerable<ElementType>? elementTypes = null, int? selectionIndex = null, Power? power = null, Location? location = null, IEnumerable<BaseController>? selectionChoices = null, bool shouldSpendEnergy = false, IEnumerable<PieceController>? pieceControllers = null) => throw new NotImplementedException();
    public void CheckForContinue() => throw new NotImplementedException();
    public void WatchActions() => throw new NotImplementedException();
    public void SetIsWaiting(bool isWaiting) => throw new NotImplementedException();
    public void SetActivationGroup(ActivationGroup group) => throw new NotImplementedException();
    public bool IsPartOfGroup(ActivationGroup? group) => throw new NotImplementedException();
    public bool IsSameSource(BaseController source) => throw new NotImplementedException();
    public IReadOnlyList<BaseController> GetSourcesRecursive() => throw new NotImplementedException();
}
