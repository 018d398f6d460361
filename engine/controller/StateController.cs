using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The rules of one step of the game: what happens in it, when it is over and what follows.</summary>
public abstract partial class StateController(GameController gameController, State state) : BaseController(gameController)
{
    public State State { get; set; } = state;
    public override BaseModel? BaseModel => State;
    public StateType StateType => State.StateType;
    public PhaseType PhaseType => State.PhaseType;

    public bool IsExplore => IsState(StateType.Explore);
    public bool IsBuild => IsState(StateType.Build);
    public bool IsRavage => IsState(StateType.Ravage);
    public bool IsInvadersStartingActions => IsState(StateType.InvadersStartingAction);
    public bool IsInvaderState => IsInvadersStartingActions || IsRavage || IsBuild || IsExplore;
    public bool IsTimePasses => IsState(StateType.TimePasses);
    public bool IsBlightedIsland => IsState(StateType.BlightedIsland);

    /// <summary>Whether <see cref="EnterState"/> runs, right after the state has become the current one.</summary>
    public virtual bool ShouldCallEnterState => false;

    /// <summary>Whether <see cref="LeaveState"/> runs, right before the next state becomes the current one.</summary>
    public virtual bool ShouldCallLeaveState => false;

    /// <summary>The state runs as an action: other rules and the client notice it.</summary>
    public virtual bool ShouldRunStateViaAction => false;

    /// <summary>Spirits use their powers in the state.</summary>
    public virtual bool IsPowerState => false;

    /// <summary>The state may ask the player something, so in a loaded game it waits until play has begun.</summary>
    public virtual bool DoesHaveExclusiveActivationsInRunState => false;

    /// <summary>If the invaders build in the state.</summary>
    public virtual int BuildingsInEachLand => 1;

    public override string ToString() => $"[{GetType().Name}: State={State}";

    public string ToShortString() => $"{State.Identifier}/{StateType}";

    /// <summary>What happens in the state, for the player.</summary>
    public abstract string ToFriendlyString();

    /// <summary>The usual next state; other rules may put another one in its place.</summary>
    public abstract StateController? GetNextStateController();

    /// <summary>What a loaded game has already done in the state is found in the journal.</summary>
    public abstract Routine RunState(bool fromSavedGame);

    public virtual Routine EnterState() => Rules.DoNothing();

    public virtual Routine LeaveState() => Rules.DoNothing();

    public virtual bool IsAllowedToEnterNextState() => true;

    public bool IsStateType(StateType stateType) => StateType == stateType;

    public bool IsState(StateType stateType) => IsStateType(stateType);

    public bool IsState(State state) => State == state;

    /// <summary>Asks about the current state of the game, whichever state this one is.</summary>
    public bool IsPlayPowerStateForSpirit(SpiritController spirit) =>
        IsCurrentState(StateType.PlayPayPower)
        || (IsCurrentState(StateType.SpiritPhase) && spirit.SpiritPhaseStatus == SpiritPhaseStatus.PlayPayPower);
}
