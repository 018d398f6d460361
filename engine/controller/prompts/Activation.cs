using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>One decision that the player is asked for. The client answers it and then runs <see cref="Proceed"/>.</summary>
public abstract partial class Activation : BaseControllerSourced
{
    private readonly bool _isOptional;

    protected Activation(
        GameController gameController,
        BaseController? source,
        IEnumerable<SpiritController>? decisionMakers,
        bool isPersistent,
        bool isExclusive,
        bool isOptional,
        bool isGrowthIcon,
        bool skipToAutoResolve)
        : this(gameController, source == null ? [] : new[] { source }, decisionMakers, isPersistent, isExclusive, isOptional, isGrowthIcon, skipToAutoResolve)
    {
    }

    protected Activation(
        GameController gameController,
        IEnumerable<BaseController> sources,
        IEnumerable<SpiritController>? decisionMakers,
        bool isPersistent,
        bool isExclusive,
        bool isOptional,
        bool isGrowthIcon,
        bool skipToAutoResolve)
        : base(gameController, sources)
    {
        DecisionMakers = [.. decisionMakers ?? []];
        IsPersistent = isPersistent;
        IsExclusive = isExclusive;
        _isOptional = isOptional;
        IsGrowthIcon = isGrowthIcon;
        SkipToAutoResolve = skipToAutoResolve;
        InstanceNumber = gameController.GetNextActivationNumber(this);
    }

    /// <summary>Tells prompts apart on the screen only; after loading the numbers are others.</summary>
    public int InstanceNumber { get; }

    /// <summary>
    /// The identity by which a loaded game knows the prompt again. It is saved: made of identifiers, names of enumeration
    /// values and counters of the game, never of <see cref="InstanceNumber"/>.
    /// </summary>
    public abstract string ActivationString { get; }

    /// <summary>The spirits that may answer; empty when the question is put to nobody in particular.</summary>
    public IReadOnlyList<SpiritController> DecisionMakers { get; }

    /// <summary>Stays on offer beside others and from state to state, and never holds the game back.</summary>
    public bool IsPersistent { get; }

    /// <summary>The continue prompt ends those that are exclusive.</summary>
    public bool IsExclusive { get; }

    /// <summary>The player may skip it.</summary>
    public virtual bool IsOptional => _isOptional;
    public bool IsGrowthIcon { get; }

    /// <summary>A skip makes the prompt choose by itself.</summary>
    public bool SkipToAutoResolve { get; }

    public Func<Activation, bool>? DoNotDisable { get; set; }
    public ActivationGroup? ActivationGroup { get; private set; }
    public bool IsGrouped => ActivationGroup != null;

    /// <summary>The rule that offered it waits for the answer.</summary>
    public bool IsWaiting { get; private set; }
    public bool IsWatchingActions { get; private set; }

    /// <summary>From the beginning until it is withdrawn.</summary>
    public bool IsActivated { get; private set; } = true;
    public bool CanBeUsedByView => IsEnabled && !IsProceeding && !ViewWillCallProceed;

    public override string Identifier => $"{InstanceNumber}/{ActivationString}";
    public override string Title => ActivationString;
    public override BaseModel? BaseModel => SourceModel;

    /// <summary>The client weighs its music by it.</summary>
    public virtual bool DoesAffectIsland => false;

    /// <summary>What the player is asked.</summary>
    public virtual string ToFriendlyString() => Title;

    public override string ToString() =>
        $"[{GetType().Name}: InstanceNumber: {InstanceNumber} InstanceIdentifier: {ActivationString} Source: {SourceString} "
        + $"IsOptional: {IsOptional} IsEnabled: {IsEnabled}]";

    /// <summary>For the identity of a prompt.</summary>
    protected static string JoinIdentifiers(IEnumerable<BaseController> controllers) =>
        string.Join(", ", controllers.Select(controller => controller.Identifier));

    public void WatchActions() => IsWatchingActions = true;

    public void SetIsWaiting(bool isWaiting) => IsWaiting = isWaiting;

    public void SetActivationGroup(ActivationGroup group) => ActivationGroup = group;

    public bool IsPartOfGroup(ActivationGroup? group) => group != null && ActivationGroup == group;

    public bool IsSameSource(BaseController source) => SourceController == source;

    public IReadOnlyList<BaseController> GetSourcesRecursive() => FindSourcesRecursive(SourceController);

    /// <summary>The prompt has just been put on offer.</summary>
    public virtual void OnStart()
    {
    }

    /// <summary>The prompt has just been withdrawn.</summary>
    public virtual void OnDeactivation()
    {
    }

    public void DeactivateSelf()
    {
        if (Rules.Activations.Contains(this))
            Rules.Deactivate(this, [this]);
        else
            OnBaseDeactivation();
    }

    public void OnBaseDeactivation()
    {
        IsEnabled = false;
        IsActivated = false;
        Rules.RemovePendingActivation(this);
        OnDeactivation();
        Rules.EnableActivations(this);
        ActivationGroup?.OnDeactivation(this);
    }
}
