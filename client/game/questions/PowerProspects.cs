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

    /// <summary>Every use of a power leaves its entries in the journal, and after an undo other rules are in charge.</summary>
    private (GameController? Rules, int Entries) _position;

    /// <summary>Until it is known otherwise.</summary>
    public bool CanDoSomething(UsePowerActivation power) => !_idle.Contains(power.PowerToUse);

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

        if (_position != (rules, rules.Journal.JournalEntries.Count))
            Begin(rules);

        if (!_trials.TryPeek(out var trial))
            return false;

        // What is only tried belongs in no log.
        Log.Silent = true;
        trial.Step();
        Log.Silent = false;

        if (trial.CanDoSomething is not { } canDoSomething)
            return true;

        _trials.Dequeue();

        if (canDoSomething ? _idle.Remove(trial.Prompt.PowerToUse) : _idle.Add(trial.Prompt.PowerToUse))
            screen.UpdateActivationDisplays();

        return true;
    }

    private void Begin(GameController rules)
    {
        _position = (rules, rules.Journal.JournalEntries.Count);
        _trials.Clear();

        foreach (var power in screen.FindActivations<UsePowerActivation>())
            _trials.Enqueue(new(power));
    }
}
