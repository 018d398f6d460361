using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// The walk through the states of a turn. The client starts each step as soon as the game is ready for it.
public partial class GameController
{
    /// <summary>The routine of the current state has come to its end.</summary>
    public bool DidRunCurrentState { get; set; }

    /// <summary>Asked in every frame. A prompt that waits for the player holds the game back, a persistent one never does.</summary>
    public bool IsReadyToEnterNextState =>
        !IsGameOver
        && DidRunCurrentState
        && _unresolvedGameActions.Count == 0
        && _proceedingActivations.Count == 0
        && !_activations.Exists(activation => !activation.IsPersistent && (activation.IsEnabled || activation.IsReadyToProceed()))
        && (StateController?.IsAllowedToEnterNextState() ?? true);

    public StateController? StateController => FindStateController(Game.State);
    public StateController FirstStateController => FindStateController(StateType.PlayerSetup)!;

    public Routine EnterNextState()
    {
        if (!HasGameStarted)
            yield break;

        if (_activations.Exists(activation => activation is { IsPersistent: false, IsEnabled: true }))
            Log.Warning($"EnterNextState() was called while there were still Activations on-screen: {_activations.ToCommaList()}");

        // Also without a next state: the game then stands still instead of reporting the same error in every frame.
        DidRunCurrentState = false;

        if (GetNextStateController(false) is not { } next)
            yield break;

        _pendingActivations.Clear();
        yield return Run(DoAction(ChangeState(null, next)));
        yield return Run(RunCurrentState(false));
    }

    public StateController? GetNextStateController(bool allowNull = false)
    {
        var next = Game.OverrideNextState is { } overriding ? FindStateController(overriding) : FindSuccessor();

        if (next == null && !allowNull)
            Log.Error($"Next state is null! Current: {Game.State}");

        return next;
    }

    private StateController? FindSuccessor()
    {
        if (StateController is not { } current)
            return FirstStateController;

        var usual = current.GetNextStateController();
        return AskForNextStateController(usual) ?? usual;
    }

    /// <summary>The first rule that names another state than the usual one decides.</summary>
    public StateController? AskForNextStateController(StateController? usualNextStateController) =>
        _askList[AskType.NextStateController]
            .Select(controller => controller.AskForNextStateController(StateController, usualNextStateController))
            .FirstOrDefault(state => state != null);

    public Routine RunCurrentState(bool continuingGame)
    {
        if (StateController is { ShouldRunStateViaAction: true } stateInAction)
        {
            yield return Run(DoAction(new RunStateAction(this, null, stateInAction, continuingGame)));
        }
        else if (StateController is { } state)
        {
            var routine = state.RunState(continuingGame);
            yield return Run(state.DoesHaveExclusiveActivationsInRunState ? AddOrExecuteStartOfGameRoutine(routine) : routine);
        }

        DidRunCurrentState = true;
    }

    public ChangeStateAction ChangeState(BaseController? source, StateController? toStateController) => new(this, source, toStateController);

    public CompleteSetupAction? CompleteSetup(BaseController? source) => HasSetupCompleted ? null : new CompleteSetupAction(this, source);

    public bool IsCurrentState(StateType stateType) => Game.State?.StateType == stateType;

    public StateController? FindStateController(State? state) => state == null ? null : _stateControllers.GetValueOrDefault(state);

    public StateController? FindStateController(StateType stateType) => FindStateController(state => state.StateType == stateType);

    public StateController? FindStateController(Func<StateController, bool> stateCriteria) => _stateControllers.Values.FirstOrDefault(stateCriteria);

    public IEnumerable<StateController> FindStateControllers(Func<StateController, bool> stateCriteria) => _stateControllers.Values.Where(stateCriteria);

    public void RemoveStateController(StateController stateController) => _stateControllers.Remove(stateController.State);
}
