using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>
/// The root of every rule object. It wraps a model object, knows the game it belongs to and may answer questions about the rules.
/// Built outside a game, to show a card for instance, it finds nothing.
/// </summary>
public abstract partial class BaseController(GameController? gameController)
{
    private IReadOnlyList<BaseController>? _sources;

    public GameController? GameController { get; set; } = gameController;

    /// <summary>The game, for all that only ever runs inside one.</summary>
    internal GameController Rules => GameController!;

    public abstract BaseModel? BaseModel { get; }
    public virtual string? Identifier => BaseModel?.Identifier;
    public virtual string? Expansion => BaseModel?.Expansion;
    public virtual string? Title => BaseModel?.Title;

    /// <summary>Whether a prompt that only this controller disables still keeps the player from continuing.</summary>
    public virtual bool DisabledActivationsShouldBlockContinue => true;

    /// <summary>
    /// What players are told when a rule of this controller acts, unless the rule was registered under a name of its own. None where they
    /// needn't be told.
    /// </summary>
    public virtual NamedRule? UsualRule => null;

    public bool IsCard => this is CardController;

    public override string? ToString() => Title;

    /// <summary>Called once, right after construction, for cards, powers, spirits, game modifiers and status effects.</summary>
    public virtual void AddTriggers()
    {
    }

    public bool IsBaseModel(BaseModel? model) => model != null && model == BaseModel;

    public bool IsModel(BaseModel? model) => IsBaseModel(model);

    public bool IsOneOfTheseModels(IEnumerable<BaseModel> models) => models.Any(IsBaseModel);

    // What a rule must remember across a saved game is kept on its model.
    public void SetPropertyString(string key, string? value) => BaseModel?.SetPropertyString(key, value);

    public void SetPropertyBool(string key, bool? value) => BaseModel?.SetPropertyBool(key, value);

    public void SetPropertyInt(string key, int? value) => BaseModel?.SetPropertyInt(key, value);

    /// <summary>Counts on from a number that is there; never begins to count by itself.</summary>
    public void IncrementIntProperty(string key) => BaseModel?.IncrementProperty(key);

    public int? GetPropertyInt(string key, int? defaultValue = null) => BaseModel == null ? defaultValue : BaseModel.GetPropertyInt(key, defaultValue);

    public bool GetPropertyBool(string key, bool valueIfNotSet = false) => BaseModel?.GetPropertyBool(key, valueIfNotSet) ?? valueIfNotSet;

    public string? GetPropertyString(string key) => BaseModel?.GetPropertyString(key);

    public void ClearProperty(string key) => BaseModel?.ClearProperty(key);

    public void AddToAskList(AskType askType) => GameController?.AddToAskList(askType, this);

    public ITrigger AddTrigger<T>(
        Func<T, bool> criteria, Func<T, Routine?> response, TriggerTiming triggerTiming, TriggerPriority triggerPriority = TriggerPriority.Standard)
        where T : GameAction => Rules.AddTrigger(this, criteria, response, triggerTiming, triggerPriority);

    /// <summary>For good: whenever such an action is about to happen, the response comes first.</summary>
    protected void Before<T>(Func<T, bool> criteria, Func<T, Routine?> response, TriggerPriority priority = TriggerPriority.Standard)
        where T : GameAction => AddTrigger(criteria, response, TriggerTiming.Before, priority);

    /// <summary>For good: whenever such an action has happened, the response follows.</summary>
    protected void After<T>(Func<T, bool> criteria, Func<T, Routine?> response, TriggerPriority priority = TriggerPriority.Standard)
        where T : GameAction => AddTrigger(criteria, response, TriggerTiming.After, priority);

    public void RemoveTrigger(ITrigger trigger) => GameController?.RemoveTrigger(trigger);

    public IslandPieceController CreateIslandPiece(IslandPieceType type) => Rules.CreateIslandPiece(type);

    /// <summary>The one given source, and for good: later calls get the first answer again, whatever they ask.</summary>
    public IReadOnlyList<BaseController> FindSourcesRecursive(BaseController? mySource, Type? stopWhenTypeFound = null)
    {
        if (_sources != null && stopWhenTypeFound == null)
            return _sources;

        BaseController[] sources = mySource == null ? [] : [mySource];

        if (stopWhenTypeFound == null || mySource?.GetType() != stopWhenTypeFound)
            _sources = sources;

        return sources;
    }

    /// <summary>Starts the routine at once. Yield the handle on the same line to wait for its end.</summary>
    protected Handle Run(Routine routine) => Rules.Run(routine);

    /// <summary>Without an action there is nothing to wait for.</summary>
    protected Handle Do(GameAction? action) => Run(Rules.DoAction(action));
}
