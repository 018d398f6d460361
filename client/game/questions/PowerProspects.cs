using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Knows which of the powers on offer would find nothing to do now. The player may use them all the same, but they neither call for it nor does he
/// lose anything with them.
/// </summary>
public sealed class PowerProspects(GameViewController screen)
{
    private readonly HashSet<PowerController> _idle = [];
    private readonly Queue<PowerTrial> _trials = [];

    /// <summary>For which the powers were tried. After an undo other rules are in charge.</summary>
    private (GameController? Rules, int? State) _phase;

    /// <summary>Of the journal: every use of a power leaves some. Below 0 the powers have to be tried anyway.</summary>
    private int _entries;

    private (GameController? Rules, int? State) Phase => (screen.GameController, screen.GameController?.StateIndex);

    /// <summary>Until it is known otherwise.</summary>
    public bool CanDoSomething(UsePowerActivation power) => _phase != Phase || !_idle.Contains(power.PowerToUse);

    /// <summary>Other powers are on offer: some have waited while another one could be repeated.</summary>
    public void Renew() => _entries = -1;

    /// <summary>One target of one power each frame, while the player thinks.</summary>
    public void Step()
    {
        if (screen.IsWaitingForPlayer)
            TryNext();
    }

    /// <summary>For a player who is faster.</summary>
    public void Complete()
    {
        while (TryNext())
        {
        }
    }

    /// <returns>Whether there may be more to try.</returns>
    private bool TryNext()
    {
        if (screen.IsGuided || screen.GameController is not { StateController.IsPowerState: true } rules || rules.UnresolvedGameActions.Any())
            return false;

        if (_phase != Phase || _entries != rules.Journal.JournalEntries.Count)
            Begin(rules);

        if (!_trials.TryDequeue(out var trial))
            return false;

        // What is only tried belongs in no log. A trial that fails isn't repeated.
        Log.Silent = true;

        try
        {
            trial.Step();
        }
        finally
        {
            Log.Silent = false;
        }

        if (trial.CanDoSomething is not { } canDoSomething)
        {
            _trials.Enqueue(trial);
            return true;
        }

        if (canDoSomething ? _idle.Remove(trial.Prompt.PowerToUse) : _idle.Add(trial.Prompt.PowerToUse))
            screen.UpdateActivationDisplays();

        return true;
    }

    private void Begin(GameController rules)
    {
        if (_phase != Phase)
            _idle.Clear();

        (_phase, _entries) = (Phase, rules.Journal.JournalEntries.Count);
        _trials.Clear();

        foreach (var power in screen.FindActivations<UsePowerActivation>())
            _trials.Enqueue(new(power));
    }
}
