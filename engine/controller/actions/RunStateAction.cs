namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Runs a state of whose run other rules and the client are told.</summary>
public class RunStateAction(GameController gameController, BaseController? source, StateController state, bool fromSavedGame) : GameAction(gameController, source)
{
    public StateController StateBeingRun { get; } = state;
    public bool FromSavedGame { get; } = fromSavedGame;

    public override Routine DoActionRoutine() => StateBeingRun.RunState(FromSavedGame);

    public override string ToFriendlyString(bool pastTense) => $"Run state {StateBeingRun.GetType().Name}.";
}
