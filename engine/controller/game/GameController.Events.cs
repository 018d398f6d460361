using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// How the rules reach whoever runs them: the runner of the routines, and what the client is told and asked.
public partial class GameController
{
    public delegate Handle GameControllerRoutineRunner(Routine routine);
    public delegate void GameControllerRoutineExhauster(Routine routine);
    public delegate bool GameControllerShouldNotifyActionEvent(GameAction action);
    public delegate Routine GameControllerActionEvent(GameAction action);
    public delegate void GameControllerActivationEvent(IReadOnlyList<Activation> activations);
    public delegate Routine GameControllerExclusiveActivationEvent(IReadOnlyList<Activation> activations, ActivationGroup group);
    public delegate void GameControllerDeactivationEvent(IReadOnlyList<Activation> activations);
    public delegate void GameControllerActivationsEnabledChangedEvent(IReadOnlyList<Activation> activations);
    public delegate void GameControllerSuggestSaveEvent();
    public delegate void GameControllerClearSaveEvent();

    // Each handler has the one of the same position beside it that decides whether it is called.
    public GameControllerShouldNotifyActionEvent? OnShouldNotifyWillPerformActionInvoker { get; private set; }
    public GameControllerActionEvent? OnWillPerformActionInvoker { get; private set; }
    public GameControllerShouldNotifyActionEvent? OnShouldNotifyDidPerformActionInvoker { get; private set; }
    public GameControllerActionEvent? OnDidPerformActionInvoker { get; private set; }

    /// <summary>The game stands between two finished steps: a file written now can be continued.</summary>
    public GameControllerSuggestSaveEvent? OnSuggestSaveInvoker { get; set; }

    /// <summary>Something hidden is about to be shown: what was saved for undo must go.</summary>
    public GameControllerClearSaveEvent? OnClearSaveInvoker { get; set; }
    public GameControllerActivationEvent? OnActivationInvoker { get; set; }

    /// <summary>The rules wait until the routine of the handler has ended. Without a handler they go on unanswered.</summary>
    public GameControllerExclusiveActivationEvent? OnExclusiveActivationInvoker { get; set; }
    public GameControllerDeactivationEvent? OnDeactivationInvoker { get; set; }
    public GameControllerActivationsEnabledChangedEvent? OnActivationsEnabledChangedInvoker { get; set; }

    public GameControllerRoutineRunner? StartRoutine { get; set; }
    public GameControllerRoutineExhauster? ExhaustRoutine { get; set; }

    /// <summary>The handler is told of the actions that it should hear of, before they are performed.</summary>
    public void AddWillPerformActionHandler(GameControllerShouldNotifyActionEvent shouldNotify, GameControllerActionEvent handler)
    {
        OnShouldNotifyWillPerformActionInvoker += shouldNotify;
        OnWillPerformActionInvoker += handler;
    }

    /// <summary>The handler is told of the actions that it should hear of, once they have been performed.</summary>
    public void AddDidPerformActionHandler(GameControllerShouldNotifyActionEvent shouldNotify, GameControllerActionEvent handler)
    {
        OnShouldNotifyDidPerformActionInvoker += shouldNotify;
        OnDidPerformActionInvoker += handler;
    }

    /// <summary>Whoever has run the game goes. What remains of it can be looked at, but no longer played.</summary>
    public void RemoveHandlers()
    {
        (OnShouldNotifyWillPerformActionInvoker, OnWillPerformActionInvoker) = (null, null);
        (OnShouldNotifyDidPerformActionInvoker, OnDidPerformActionInvoker) = (null, null);
        (OnSuggestSaveInvoker, OnClearSaveInvoker) = (null, null);
        (OnActivationInvoker, OnExclusiveActivationInvoker, OnDeactivationInvoker, OnActivationsEnabledChangedInvoker) = (null, null, null, null);
        (StartRoutine, ExhaustRoutine) = (null, null);
    }

    /// <summary>Every routine within a routine is started here, and its handle waited for.</summary>
    public Handle Run(Routine routine)
    {
        ExhaustRoutine?.Invoke(routine);
        return StartRoutine!(routine);
    }
}
