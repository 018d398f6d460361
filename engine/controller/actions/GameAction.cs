using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public abstract class GameAction : BaseControllerSourced
{
    protected GameAction(GameController gameController, BaseController? source) : this(gameController, new[] { source }) { }
    protected GameAction(GameController gameController, IEnumerable<BaseController?> sources) : base(gameController, sources) { }
    public Game Game => GameController!.Game;
    public override BaseModel? BaseModel => SourceModel;
    public bool IsFinished { get; private set; }
    public bool IsContinuingGame { get; }
    public bool IsSuccessful { get; private set; } = true;
    public bool IsFromSavedGame { get; }
    public int? JournalIndex { get; private set; }
    public IReadOnlyList<GameAction> SubActions => throw new NotImplementedException();
    public virtual bool IsRuleAction => false;
    public virtual bool IsBlightAction => this is ResolveBlightCardEffectAction;
    public virtual bool IsFearAction => this is ResolveFearCardAction;
    public virtual bool IsInvaderAction => this is InvaderAction;
    public virtual bool IsSpiritAction => this is SpiritAction;
    public virtual bool ShouldUseRoutines => true;
    public virtual bool ShouldCallBeforeAction => false;
    public virtual bool ShouldCallAfterAction => false;
    public virtual void DoAction() => throw new NotImplementedException();
    public virtual Routine DoActionRoutine() => throw new NotImplementedException();
    public virtual Routine BeforeAction() { yield break; }
    public virtual Routine AfterAction() { yield break; }
    public abstract string ToFriendlyString(bool pastTense);
    public virtual bool IsResolved => throw new NotImplementedException();
    public virtual bool ShouldSaveBeforeAction() => false;
    public virtual bool ShouldClearSavesBeforeAction() => false;
    public virtual bool ShouldSaveAfterAction() => false;
    public virtual bool ShouldClearSavesAfterAction() => false;
    public virtual bool ShouldNotifyView() => !IsContinuingGame;
    public virtual RuleActionType? GetRuleActionType() => null;
    public virtual JournalEntry? FindMatchingMidRoutineJournalEntries() => null;
    public virtual bool DoesMovePieces(Func<PieceController, bool> criteria) => false;
    public virtual void PerformOnCancel(CancelAction cancel) { }
    public void AddSubAction(GameAction gameAction) => throw new NotImplementedException();
    public bool HasSubActions(Func<GameAction, bool>? criteria = null) => throw new NotImplementedException();
    public void SetSuccessful(bool isSuccessful) => IsSuccessful = isSuccessful;
    public void SetIsFinished(bool isFinished) => IsFinished = isFinished;
    public void SetJournalIndex(int journalIndex) => JournalIndex = journalIndex;
    public IReadOnlyList<BaseController> GetSourcesRecursive() => throw new NotImplementedException();
}
