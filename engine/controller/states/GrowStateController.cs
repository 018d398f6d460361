using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>
/// The growth of spirits. In a usual turn the spirit phase lets each spirit grow here; a state of its own it is only for the additional
/// growth at the start of a game. What a spirit has done stands in the journal, where a loaded game finds it.
/// </summary>
public partial class GrowStateController(GameController gameController, State state) : StateController(gameController, state)
{
    // Found only in saved games from elsewhere, and cleared there.
    private const string SpiritSelectedGrowthGroupKey = "SpiritSelectedGrowthGroup";
    private const string SpiritPerformedGrowthOptionKey = "SpiritPerformedGrowthOption";

    public override bool ShouldCallLeaveState => !Rules.HasSetupCompleted;

    /// <summary>Before the set-up is complete, this is the additional growth.</summary>
    private bool IsAdditionalGrowth => IsPracticeModeInUse(PracticeModeType.StartOfGameGrowth) && !Rules.HasSetupCompleted;

    private GainEnergyStateController GainEnergyState => (GainEnergyStateController)FindStateController(StateType.GainEnergy)!;

    public override StateController? GetNextStateController() =>
        FindStateController(Rules.HasSetupCompleted ? StateType.GainEnergy : StateType.SpiritPhase);

    public override string ToFriendlyString() => "Spirits select a Grow option, and then resolve all its effects.";

    public override Routine RunState(bool fromSavedGame)
    {
        foreach (var spirit in SpiritControllers)
            yield return Run(GrowForSpirit(spirit));
    }

    public override Routine LeaveState()
    {
        if (IsPracticeModeInUse(PracticeModeType.StartOfGameGrowth))
            yield return Do(Rules.CompleteSetup(this));
    }

    public override bool IsAllowedToEnterNextState() => SpiritControllers.All(HasSpiritFinishedGrowing);

    /// <summary>Begins the spirit's growth, or goes on with it: a group that was taken up and not finished comes first.</summary>
    public Routine GrowForSpirit(SpiritController spirit)
    {
        if (FindUnfinishedGroup(spirit) is { } unfinished)
        {
            yield return Run(GrowthGroupSelectedResponse(spirit, unfinished, _ => CheckForGrowCompleted(unfinished)));
            yield break;
        }

        if (Rules.CreateSelectGrowthGroupActivation(this, spirit, TakeUpSelectedGroup) is { } prompt)
            Rules.Activate(this, [prompt]);
        else if (spirit.SpiritPhaseStatus == SpiritPhaseStatus.Grow)
            yield return Run(GoOnToGainEnergy(spirit));
    }

    /// <summary>Run after each step of growth, which may have been the last one of a spirit.</summary>
    public Routine CheckForGrowCompleted(GrowthGroupController? growthGroup)
    {
        if (growthGroup != null)
            EndIdlePushes(growthGroup);

        bool shouldSave = true;
        var spiritsWithMoreGrowth = new List<SpiritController>();

        foreach (var spirit in SpiritControllers.Where(IsBetweenGrowthSteps))
        {
            if (growthGroup?.OwnerSpiritController == spirit)
                yield return Run(HandleGainEnergy(growthGroup));

            if (!HasSpiritFinishedGrowing(spirit))
            {
                spiritsWithMoreGrowth.Add(spirit);
                continue;
            }

            ClearOldProgress(spirit);

            if (IsAdditionalGrowth)
                continue;

            shouldSave = false;
            yield return Run(GoOnToGainEnergy(spirit));
        }

        if (shouldSave)
            Rules.SuggestSaveNow();

        foreach (var spirit in spiritsWithMoreGrowth)
            yield return Run(GrowForSpirit(spirit));
    }

    /// <summary>It has taken all its groups. The steps of the last one may still be on offer.</summary>
    public bool HasSpiritFinishedGrowing(SpiritController spirit)
    {
        var entries = spirit.FindGrowthEntriesThisState();

        return SpiritController.GetTakenGroupNumbers(entries).Count >= spirit.NumberOfGrowthGroupsToUse
            && (spirit.AlwaysGrowthGroupController == null || entries.Exists(entry => entry.IsAlwaysGrowthOption));
    }

    private Routine TakeUpSelectedGroup(SelectGrowthGroupActivation prompt)
    {
        var group = prompt.SelectedGrowthGroup!;
        return GrowthGroupSelectedResponse(prompt.SpiritController, group, _ => CheckForGrowCompleted(group));
    }

    /// <summary>Of the groups taken in this state only the last one can be unfinished.</summary>
    private static GrowthGroupController? FindUnfinishedGroup(SpiritController spirit)
    {
        var groupNumbers = spirit.FindGrowthEntriesThisState().Select(entry => entry.GrowthGroupNumber).OfType<int>().Distinct().ToList();

        if (groupNumbers.Count == 0)
            return null;

        var group = spirit.GetGrowthGroupControllerByIndex(groupNumbers[^1]);
        return group.WasGrowthGroupCompletedThisTurn ? null : group;
    }

    /// <summary>The spirit is growing and has nothing before it that it must decide first.</summary>
    private bool IsBetweenGrowthSteps(SpiritController spirit) =>
        (spirit.SpiritPhaseStatus == SpiritPhaseStatus.Grow || Rules.StateController == this)
        && !Rules.Activations.Any(activation => !activation.IsPersistent && activation.DecisionMakers.Contains(spirit));

    private Routine GoOnToGainEnergy(SpiritController spirit)
    {
        yield return Do(Rules.ChangeSpiritPhaseStatus(this, spirit, SpiritPhaseStatus.GainEnergy));
        yield return Run(GainEnergyState.RunStateForSpirit(spirit));
    }

    private static void ClearOldProgress(SpiritController spirit)
    {
        if (spirit.GetPropertyInt(SpiritSelectedGrowthGroupKey) is not { } groupNumber)
            return;

        for (int i = 0; i < spirit.GetGrowthGroupControllerByIndex(groupNumber).GrowthOptionControllers.Count; i++)
            spirit.ClearProperty(SpiritPerformedGrowthOptionKey + i);

        spirit.ClearProperty(SpiritSelectedGrowthGroupKey);
    }
}
