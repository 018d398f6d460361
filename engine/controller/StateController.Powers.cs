namespace Quillmarsh.Emberveil.Engine.Controller;

// Both power phases offer every power; each prompt knows whether its power is fast enough for the phase.
public abstract partial class StateController
{
    /// <summary>Of all spirits, with one prompt at the end to continue. Empty when nobody has a power to use, or could have one.</summary>
    public List<Activation> CreateUsePowerStateActivations()
    {
        var activations = new List<Activation>();

        foreach (var spirit in SpiritControllers)
        {
            var innatePowers = spirit.InnatePowerControllers.Where(power => power.DoesSpiritHavePowerElements() && spirit.DoesHaveEnoughElementsToUsePower(power));
            activations.AddRange(Rules.CreateUsePowerActivations(this, innatePowers));
            activations.AddRange(spirit.PlayArea.PowerCardControllers.Select(card => Rules.CreateUsePowerActivation(this, card)));
        }

        if (Rules.ScenarioController?.ShouldCreateActivationForState(this) == true)
            activations.Add(Rules.CreateScenarioActivation());

        if (activations.Count > 0 || Rules.CanChosenElementsAllowPower())
            activations.Add(Rules.CreateContinueActivation(this, ContinueReason.FinishedUsingPowers));

        return activations;
    }

    /// <summary>In a loaded game the uses of this phase are made again; the list keeps what is still to be offered.</summary>
    public Routine ConfigureActivationsWithJournalEntries(List<Activation> activations)
    {
        foreach (var activation in activations.ToList())
        {
            if (!Rules.IsContinuingMidRoutine
                || !activation.ShouldConfigureWithUseActivationJournalEntry
                || Rules.FindUseActivationJournalEntryForConfiguration(activation, checkOnlyMidRoutineEntries: false) is not { } entry)
                continue;

            Log.Debug($"ConfigureActivationsWithJournalEntries: Configuring activation with an existing journal entry: {activation.ActivationString}");
            yield return Run(Rules.AddOrExecuteStartOfGameRoutine(activation.ProceedAgain(entry)));
        }

        activations.RemoveAll(activation => !Rules.PendingActivations.Contains(activation));
    }
}
