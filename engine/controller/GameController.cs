/*
 * Holds the central state of a game and the hooks through which a host drives it. The host assigns
 * delegates for running routines, for hearing about actions before and after they happen, and for
 * following activations and saves. Run passes a routine to the exhauster and then to the runner,
 * so StartRoutine has to be assigned before the first call. Several answers are derived, not
 * stored: Journal comes from Game, and IsGameOver and CanDoActionsAndActivations both follow from
 * EndingResult.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public partial class GameController
{
    public delegate Handle GameControllerRoutineRunner(Routine routine);
    public delegate void GameControllerRoutineExhauster(Routine routine);
    /// <summary>
    /// Answers with a bool, in contrast to GameControllerActionEvent, which returns a Routine. The
    /// hooks for before and after an action each have one of both kinds.
    /// </summary>
    public delegate bool GameControllerShouldNotifyActionEvent(GameAction action);
    public delegate Routine GameControllerActionEvent(GameAction action);
    public delegate void GameControllerActivationEvent(IReadOnlyList<Activation> activations);
    /// <summary>
    /// Differs from the plain activation event in two ways: it receives the ActivationGroup and
    /// returns a Routine.
    /// </summary>
    public delegate Routine GameControllerExclusiveActivationEvent(IReadOnlyList<Activation> activations, ActivationGroup group);
    public delegate void GameControllerDeactivationEvent(IReadOnlyList<Activation> activations);
    public delegate void GameControllerActivationsEnabledChangedEvent(IReadOnlyList<Activation> activations);
    public delegate void GameControllerSuggestSaveEvent();
    public delegate void GameControllerClearSaveEvent();
    /// <summary>
    /// This and the hooks below are plain properties, not events: assigning one replaces the
    /// earlier handler. Handlers combined with += all run, but only the last one's return value
    /// reaches the caller.
    /// </summary>
    public GameControllerShouldNotifyActionEvent? OnShouldNotifyWillPerformActionInvoker { get; set; }
    public GameControllerActionEvent? OnWillPerformActionInvoker { get; set; }
    public GameControllerShouldNotifyActionEvent? OnShouldNotifyDidPerformActionInvoker { get; set; }
    public GameControllerActionEvent? OnDidPerformActionInvoker { get; set; }
    public GameControllerSuggestSaveEvent? OnSuggestSaveInvoker { get; set; }
    public GameControllerClearSaveEvent? OnClearSaveInvoker { get; set; }
    public GameControllerActivationEvent? OnActivationInvoker { get; set; }
    public GameControllerExclusiveActivationEvent? OnExclusiveActivationInvoker { get; set; }
    public GameControllerDeactivationEvent? OnDeactivationInvoker { get; set; }
    public GameControllerActivationsEnabledChangedEvent? OnActivationsEnabledChangedInvoker { get; set; }
    public GameControllerRoutineRunner? StartRoutine { get; set; }
    public GameControllerRoutineExhauster? ExhaustRoutine { get; set; }
    /// <summary>
    /// The order matters: the exhauster, if there is one, gets the routine before StartRoutine
    /// does, and both receive the same object. A null ExhaustRoutine is skipped. StartRoutine must
    /// not be null, because the ! only silences the compiler and the call would throw.
    /// </summary>
    public Handle Run(Routine routine) { ExhaustRoutine?.Invoke(routine); return StartRoutine!(routine); }
    public GameController(Game game) { }
    public Game Game { get; set; }
    public bool HasGameStarted { get; set; }
    public bool IsContinuingMidRoutine { get; set; }
    public bool HasStartGameCompleted { get; set; }
    /// <summary>
    /// Starts out true, unlike the other flags here, which begin as false.
    /// </summary>
    public bool AllowIntraStateSaving { get; set; } = true;
    public bool HasSavedThisState { get; set; }
    public bool DidRunCurrentState { get; set; }
    public bool DebugDoNotAllowGameOver { get; set; }
    public AdversaryController? AdversaryController { get; set; }
    public ScenarioController? ScenarioController { get; set; }
    public IslandController IslandController { get; set; }
    public BlightCardController? BlightCardController { get; set; }
    public List<ITrigger> Triggers { get; set; }
    public int TurnIndex => throw new NotImplementedException();
    public int StateIndex => throw new NotImplementedException();
    public Journal Journal => Game.Journal;
    /// <summary>
    /// Whatever the ending is, having one ends the game; only a null EndingResult means that play
    /// goes on.
    /// </summary>
    public bool IsGameOver => EndingResult.HasValue;
    public EndingResult? EndingResult => throw new NotImplementedException();
    public bool CanDoActionsAndActivations => !IsGameOver;
    public IEnumerable<GameAction> UnresolvedGameActions => throw new NotImplementedException();
    public int NumberOfSpirits => throw new NotImplementedException();
    /// <summary>
    /// True for exactly one spirit; 0 and 2 both give false.
    /// </summary>
    public bool IsSoloMode => NumberOfSpirits == 1;
    public IEnumerable<PracticeModeType> PracticeModeTypes => throw new NotImplementedException();
    public bool UsingReducedDifficulty => throw new NotImplementedException();
    public bool HasSetupCompleted => throw new NotImplementedException();
    public IReadOnlyList<PieceController> CreateBlightPieceControllers(int amount) => throw new NotImplementedException();
    public void CreateBlightCardController() => throw new NotImplementedException();
    public void AddStartOfGameRoutine(Routine e) => throw new NotImplementedException();
    public Routine StartGame(bool continuingGame, bool forceRebuildAdjacencyMatrix) => throw new NotImplementedException();
    /// <summary>
    /// Returns a Routine where AddStartOfGameRoutine returns nothing, so the caller has a result to
    /// pass on.
    /// </summary>
    public Routine AddOrExecuteStartOfGameRoutine(Routine e) => throw new NotImplementedException();
    public Routine RunStartOfGameRoutines() => throw new NotImplementedException();
    public Routine CheckForResumingMidCascade() => throw new NotImplementedException();
    /// <summary>
    /// The yield makes this an iterator: calling it runs nothing, and advancing it gives a single
    /// null step before it ends. Use it where a Routine is required but there is nothing to do,
    /// since a null Routine would break code that steps through it.
    /// </summary>
    public Routine DoNothing() { yield return null; }
}
