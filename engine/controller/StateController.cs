using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public abstract class StateController(GameController gameController, State state) : BaseController(gameController)
{
    public State State { get; set; } = state;
    public override BaseModel? BaseModel => State;
    public virtual bool ShouldCallEnterState => false;
    public virtual bool ShouldCallLeaveState => false;
    public virtual bool ShouldRunStateViaAction => false;
    public virtual bool IsPowerState => false;
    public virtual bool DoesHaveExclusiveActivationsInRunState => false;
    public abstract Routine RunState(bool fromSavedGame);
    public abstract StateController? GetNextStateController();
    public abstract string ToFriendlyString();
    public virtual Routine EnterState() { yield return null; }
    public virtual Routine LeaveState() { yield return null; }
    public virtual bool IsAllowedToEnterNextState() => true;
    public StateType StateType => State.StateType;
    public PhaseType PhaseType => State.PhaseType;
    public bool IsStateType(StateType stateType) => throw new NotImplementedException();
    public bool IsState(StateType stateType) => throw new NotImplementedException();
    public bool IsState(State state) => throw new NotImplementedException();
    public string ToShortString() => throw new NotImplementedException();
    public bool IsPlayPowerStateForSpirit(SpiritController spirit) => throw new NotImplementedException();
    public List<Activation> CreateUsePowerStateActivations() => throw new NotImplementedException();
    public Routine ConfigureActivationsWithJournalEntries(List<Activation> activations) => throw new NotImplementedException();
}
