using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// The beginning of play. Whatever may ask the player something waits in a queue until the start-of-game prompt is used.
public partial class GameController
{
    private List<(NamedRule? Rule, Routine Work)>? _startOfGameRoutines = [];

    /// <summary>Entries from here on were written since the game was loaded.</summary>
    private int _journalLengthAtStart;

    public bool HasGameStarted { get; set; }

    /// <summary>The player has begun to play; nothing is queued any more.</summary>
    public bool HasStartGameCompleted { get; set; }

    /// <summary>A loaded game finds out what had already happened in its current state.</summary>
    public bool IsContinuingMidRoutine { get; set; }

    /// <summary>Run once the delegates and handlers are in place. The player then starts play with the prompt that this offers.</summary>
    public Routine StartGame(bool continuingGame, bool forceRebuildAdjacencyMatrix)
    {
        if (!HasGameStarted)
        {
            PrepareStart(continuingGame, forceRebuildAdjacencyMatrix);
            yield return Run(StateController == null ? EnterNextState() : QueueCurrentState(continuingGame));
        }

        Activate(null, [CreateStartOfGameActivation()]);
    }

    private StartOfGameActivation CreateStartOfGameActivation() => new(
        this,
        source: null,
        decisionMakers: null,
        isPersistent: false,
        isExclusive: false,
        isOptional: true,
        isGrowthIcon: false,
        skipToAutoResolve: false);

    private void PrepareStart(bool continuingGame, bool forceRebuildAdjacencyMatrix)
    {
        HasStartGameCompleted = false;
        IsContinuingMidRoutine = continuingGame && StateController != null;
        _journalLengthAtStart = Journal.JournalEntries.Count;

        if (forceRebuildAdjacencyMatrix)
            Game.Island.BuildAdjacencyMatrix(null, null);

        HasGameStarted = true;
        HasSavedThisState = continuingGame;
    }

    private Routine QueueCurrentState(bool continuingGame)
    {
        yield return Run(AddOrExecuteStartOfGameRoutine(CheckForResumingMidCascade()));

        // The set-up itself asks nothing: its questions wait until all spirits are there, as in a new game.
        yield return Run(IsCurrentState(StateType.PlayerSetup) ? RunCurrentState(continuingGame) : AddOrExecuteStartOfGameRoutine(RunCurrentState(continuingGame)));
        CheckForActivationEnabledChanges(null);

        foreach (var effect in _statusEffectControllers.Values.Where(effect => effect.PerformStartGame).ToList())
            yield return Run(AddOrExecuteStartOfGameRoutine(TakeUp(effect)));
    }

    /// <summary>A state that goes on first may have ended the effect: at the end of a turn all of them go.</summary>
    private Routine TakeUp(StatusEffectController effect)
    {
        if (FindStatusEffectController(effect.StatusEffect) != null)
            yield return Run(effect.StartGame());
    }

    /// <summary>For work that comes before the player's start. Afterwards it would never be done.</summary>
    public void AddStartOfGameRoutine(Routine e)
    {
        if (_startOfGameRoutines == null)
            Log.Error("AddStartOfGameRoutine was called after the start-of-game routines have run.");
        else
            _startOfGameRoutines.Add((RuleAtWork, e));
    }

    public Routine AddOrExecuteStartOfGameRoutine(Routine e)
    {
        if (HasStartGameCompleted)
            yield return Run(e);
        else
            AddStartOfGameRoutine(e);
    }

    public Routine RunStartOfGameRoutines()
    {
        // First, so that whatever a queued routine wants to queue runs at once.
        HasStartGameCompleted = true;

        for (int i = 0; i < _startOfGameRoutines?.Count; i++)
            yield return Run(WorkFor(_startOfGameRoutines[i].Rule, _startOfGameRoutines[i].Work));

        _startOfGameRoutines = null;
        IsContinuingMidRoutine = false;
        CheckForActivationEnabledChanges(null);
    }

    /// <summary>Each blight that goes on leaves another entry; when one is missing, the last of them was cut off.</summary>
    public Routine CheckForResumingMidCascade()
    {
        var entries = Journal.FindJournalEntriesThisState<AddBlightJournalEntry>();

        if (entries.Count(entry => entry.WillCascade) <= entries.Count(entry => entry.IsFromCascade))
            yield break;

        var last = entries.Last(entry => entry.WillCascade);
        var source = last.Source == null ? null : FindBaseController(last.Source);
        yield return Run(CascadeBlight(source, FindLandController(last.LandDestination)!));
    }

    /// <summary>For whoever must give a routine and has nothing to do: waits one frame.</summary>
    public Routine DoNothing()
    {
        yield return null;
    }
}
