namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The game leaves its state and enters another one.</summary>
public class ChangeStateAction(GameController gameController, BaseController? source, StateController? toStateController) : GameAction(gameController, source)
{
    /// <summary>None for the first state of a game.</summary>
    public StateController? FromStateController { get; } = gameController.StateController;
    public StateController? ToStateController { get; private set; } = toStateController;

    /// <summary>For rules that send the game elsewhere before it has moved.</summary>
    public void SetToStateController(StateController state) => ToStateController = state;

    public override bool ShouldSaveAfterAction() => true;

    public override Routine DoActionRoutine()
    {
        if (ToStateController is not { } next)
        {
            Log.Error("SetCurrentState called with a null state!");
            yield break;
        }

        if (FromStateController is { ShouldCallLeaveState: true } previous)
            yield return Run(previous.LeaveState());

        Game.SetState(next.State);
        Game.SetOverrideNextState(null);
        Game.IncreaseStateIndex();

        if (next.ShouldCallEnterState)
            yield return Run(next.EnterState());

        // Each state is saved when it is entered, also where it is the only save of the state.
        Rules.HasSavedThisState = false;
    }

    public override string ToFriendlyString(bool pastTense)
    {
        string from = FromStateController == null ? "" : $"from the {FromStateController.StateType} state ";
        return $"{(pastTense ? "Went" : "Going")} {from}to the {ToStateController?.StateType} state.\n{ToStateController?.ToFriendlyString()}";
    }

    public override string ToString() =>
        $"[{GetType().Name}: From={FromStateController?.ToShortString() ?? "null"}, To={ToStateController?.ToShortString() ?? "null"}, Enter={IsContinuingGame}]";
}
