/*
 * Links rule objects to what caused them and searches those links. Each object holds its direct
 * causes, and the searches follow them recursively through every cause that is itself sourced.
 * FindFirstTypeInSourceChain stops at the first match and backs the typed Source properties, while
 * FindTypeInSourceChain gathers all matches for SourceChain. For powers, cards and spirits the
 * first search also looks inside a power in use, which the gathering search does not. Neither
 * search remembers where it has been, so a loop of causes would never end.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A rule object that remembers what caused it, and through the causes of its causes the spirit, power or state behind it.</summary>
public abstract class BaseControllerSourced : BaseController
{
    /// <summary>
    /// A null source becomes a sequence with one null in it, not a null sequence. That is why the
    /// searches must cope with null entries.
    /// </summary>
    protected BaseControllerSourced(GameController? gameController, BaseController? source)
        : this(gameController, new[] { source })
    {
    }

    /// <summary>
    /// Keeps the sequence itself, not a copy. Later changes to a passed list show up here, and a
    /// lazy query would run again on every search.
    /// </summary>
    protected BaseControllerSourced(GameController? gameController, IEnumerable<BaseController?>? sources)
        : base(gameController) => SourceControllers = sources;

    /// <summary>The direct causes. Their chain must never lead back here.</summary>
    public IEnumerable<BaseController?>? SourceControllers { get; set; }
    /// <summary>
    /// Only the first direct cause. Where several are given, their order decides what SourceString
    /// and SourceModel report.
    /// </summary>
    public BaseController? SourceController => SourceControllers?.FirstOrDefault();
    public BaseModel? SourceModel => SourceController?.BaseModel;

    /// <summary>Every cause, each once.</summary>
    public List<BaseController> SourceChain => FindTypeInSourceChain<BaseController>();

    /// <summary>Names the cause in logs.</summary>
    public string SourceString => SourceController switch
    {
        null => nameof(GameController),
        PowerController or SpiritController => SourceController.Title ?? "",
        _ => SourceCardController?.Title ?? SourceController.ToString() ?? "",
    };

    /// <summary>
    /// Found through a power in use before the ordinary search, so a power's owner wins over a
    /// spirit further back.
    /// </summary>
    public virtual SpiritController? SourceSpiritController => FindFirstTypeInSourceChain<SpiritController>();
    public PowerController? SourcePowerController => FindFirstTypeInSourceChain<PowerController>();
    public CardController? SourceCardController => FindFirstTypeInSourceChain<CardController>();
    public GameAction? SourceGameAction => FindFirstTypeInSourceChain<GameAction>();
    public Activation? SourceActivation => FindFirstTypeInSourceChain<Activation>();
    public StatusEffectController? SourceStatusEffectController => FindFirstTypeInSourceChain<StatusEffectController>();
    public GrowthOptionController? SourceGrowthOptionController => FindFirstTypeInSourceChain<GrowthOptionController>();
    public StateController? SourceStateController => FindFirstTypeInSourceChain<StateController>();
    public PresenceTrackNodeController? SourcePresenceTrackNodeController => FindFirstTypeInSourceChain<PresenceTrackNodeController>();
    public ScenarioController? SourceScenarioController => FindFirstTypeInSourceChain<ScenarioController>();
    public UsePowerAction? SourceUsePowerAction => FindFirstTypeInSourceChain<UsePowerAction>();
    public GainPowerCardAction? SourceGainPowerCardAction => FindFirstTypeInSourceChain<GainPowerCardAction>();
    public ResolveFearCardAction? SourceResolveFearCardAction => FindFirstTypeInSourceChain<ResolveFearCardAction>();
    public DealDamageAction? SourceDealDamageAction => FindFirstTypeInSourceChain<DealDamageAction>();
    public AddBlightAction? SourceAddBlightAction => FindFirstTypeInSourceChain<AddBlightAction>();
    public RavageAction? SourceRavageAction => FindFirstTypeInSourceChain<RavageAction>();

    /// <summary>The nearest one. Where a power is in use, its card and its spirit come before everything behind them.</summary>
    public T? FindFirstTypeInSourceChain<T>()
        where T : class
    {
        // Looks at this object first, so a power, or the use of one, finds its own card and spirit
        // without needing a cause that names them.
        if (GetSourceFromPowerInUse<T>(this) is { } inUse)
            return inUse;

        // Depth first: all causes behind one source are searched before the next source. With
        // sources A and B, where A was caused by spirit S and B is itself a spirit, the answer is
        // S although B is a direct cause.
        foreach (var source in SourceControllers ?? [])
        {
            // The order matters: the power in use, then the source itself, then whatever caused
            // it.
            var found = GetSourceFromPowerInUse<T>(source) ?? source as T ?? (source as BaseControllerSourced)?.FindFirstTypeInSourceChain<T>();

            if (found != null)
                return found;
        }

        return null;
    }

    /// <summary>
    /// Starts from the causes, so this object is not in the result. A power's card and spirit
    /// appear only if they are causes themselves.
    /// </summary>
    public List<T> FindTypeInSourceChain<T>()
        where T : class
    {
        var found = new List<T>();

        foreach (var source in SourceControllers ?? [])
        {
            // Added before its own causes, so nearer ones come first along each branch.
            if (source is T match)
                found.Add(match);

            if (source is BaseControllerSourced sourced)
                found.AddRange(sourced.FindTypeInSourceChain<T>());
        }

        // Causes often share an ancestor. If A and B both come from S, the list is A, S, B, S and
        // becomes A, S, B, each staying at its first place.
        return [.. found.Distinct()];
    }

    /// <summary>Only for exactly these three classes: a power, its card and its spirit.</summary>
    public T? GetSourceFromPowerInUse<T>(BaseController? source)
        where T : class
    {
        // Compares exact types, so asking for a derived class such as PowerCardController skips
        // this shortcut and falls back to the plain search.
        if (typeof(T) != typeof(PowerController) && typeof(T) != typeof(CardController) && typeof(T) != typeof(SpiritController))
            return null;

        // A power may be the source itself or be carried by the action or prompt that uses it.
        // Anything else, null included, has no power in use.
        var power = source switch
        {
            PowerController controller => controller,
            UsePowerAction action => action.PowerToUse,
            UsePowerActivation activation => activation.PowerToUse,
            _ => null,
        };

        // The compiler can't tell that T is PowerController here, hence the cast, which succeeds
        // whenever there is a power.
        if (typeof(T) == typeof(PowerController))
            return power as T;

        // Only card and spirit are left after the checks above. Without a power, or without such
        // an owner, this is null and the caller searches on.
        return typeof(T) == typeof(CardController) ? power?.OwnerPowerCardController as T : power?.OwnerSpiritController as T;
    }
}
