using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>
/// One change of the game. It is built for a single run through <see cref="GameController.DoAction"/> and never saved: what lasts
/// is what it writes into the model and the journal.
/// </summary>
public abstract class GameAction : BaseControllerSourced, IJournaledAction
{
    private readonly List<GameAction> _subActions = [];
    private readonly List<NamedRule> _rulesBefore = [];

    protected GameAction(GameController gameController, BaseController? source)
        : this(gameController, new[] { source })
    {
    }

    protected GameAction(GameController gameController, IEnumerable<BaseController?> sources)
        : base(gameController, sources)
    {
        // Every action above this one, at any depth, stands in the chain once.
        foreach (var action in FindTypeInSourceChain<GameAction>())
            action._subActions.Add(this);
    }

    public Game Game => Rules.Game;
    public override BaseModel? BaseModel => SourceModel;
    public override string Identifier => $"{GetType().Name}-{JournalIndex}";

    /// <summary>False while the body runs and true after it.</summary>
    public bool IsFinished { get; private set; }

    /// <summary>Cleared by a cancel: the body is then left out.</summary>
    public bool IsSuccessful { get; private set; } = true;
    public bool IsContinuingGame { get; }
    public bool IsFromSavedGame { get; }

    /// <summary>The place of the entry that the action has written.</summary>
    public int? JournalIndex { get; private set; }

    /// <summary>Everything that was started because of this action, at any depth.</summary>
    public IReadOnlyList<GameAction> SubActions => _subActions;

    /// <summary>Those that have reacted before it happened, and perhaps changed it.</summary>
    public IReadOnlyList<NamedRule> RulesBefore => _rulesBefore;

    /// <summary>Opens a section of the journal and is followed by the test for the end of the game.</summary>
    public virtual bool IsRuleAction => false;
    public virtual bool IsBlightAction => this is ResolveBlightCardEffectAction;
    public virtual bool IsFearAction => this is ResolveFearCardAction;
    public virtual bool IsInvaderAction => this is InvaderAction;
    public virtual bool IsSpiritAction => this is SpiritAction;
    public virtual RuleActionType? GetRuleActionType() => null;

    /// <summary>The body is <see cref="DoActionRoutine"/> instead of <see cref="DoAction"/>.</summary>
    public virtual bool ShouldUseRoutines => true;
    public virtual bool ShouldCallBeforeAction => false;
    public virtual bool ShouldCallAfterAction => false;
    public virtual bool ShouldSaveBeforeAction() => false;
    public virtual bool ShouldClearSavesBeforeAction() => false;
    public virtual bool ShouldSaveAfterAction() => false;
    public virtual bool ShouldClearSavesAfterAction() => false;
    public virtual bool ShouldNotifyView() => !IsContinuingGame;
    public virtual bool IsResolved => IsFinished && !Rules.HasActivations(this);

    bool IJournaledAction.IsPlainRuleAction => this is RuleAction;

    public override string ToString() => $"[{GetType().Name}: Source: {SourceString}]";

    /// <summary>One sentence about the action.</summary>
    public abstract string ToFriendlyString(bool pastTense);

    public virtual void DoAction() => ReportMissingBody(nameof(DoAction), isWanted: !ShouldUseRoutines);

    public virtual Routine DoActionRoutine()
    {
        ReportMissingBody(nameof(DoActionRoutine), isWanted: ShouldUseRoutines);
        yield return null;
    }

    public virtual Routine BeforeAction()
    {
        yield break;
    }

    /// <summary>Runs also after a cancelled action: look at <see cref="IsSuccessful"/> first.</summary>
    public virtual Routine AfterAction()
    {
        yield break;
    }

    /// <summary>The entry that shows that the action had already happened when the game was saved.</summary>
    public virtual JournalEntry? FindMatchingMidRoutineJournalEntries() => null;

    public virtual bool DoesMovePieces(Func<PieceController, bool> criteria) => false;

    public virtual void PerformOnCancel(CancelAction cancel)
    {
    }

    public void AddSubAction(GameAction gameAction)
    {
        foreach (var action in FindTypeInSourceChain<GameAction>().Append(this))
            if (!action._subActions.Contains(gameAction))
                action._subActions.Add(gameAction);
    }

    public bool HasSubActions(Func<GameAction, bool>? criteria = null) => _subActions.Exists(action => criteria?.Invoke(action) ?? true);

    internal void RememberRule(NamedRule rule) => _rulesBefore.Add(rule);

    public void SetSuccessful(bool isSuccessful) => IsSuccessful = isSuccessful;

    public void SetIsFinished(bool isFinished) => IsFinished = isFinished;

    public void SetJournalIndex(int journalIndex) => JournalIndex = journalIndex;

    public IReadOnlyList<BaseController> GetSourcesRecursive() => FindSourcesRecursive(SourceController);

    private void ReportMissingBody(string member, bool isWanted)
    {
        string problem = isWanted ? "but not defined, although" : "although";
        Log.Error($"{GetType().Name}: {member} was called, {problem} {nameof(ShouldUseRoutines)} is {ShouldUseRoutines}.");
    }
}
