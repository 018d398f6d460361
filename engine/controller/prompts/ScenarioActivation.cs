/*
 * Offers the players the scenario's own action and runs it each time they use it. The count of
 * uses is taken from the game controller at construction and goes into ActivationString together
 * with the current state. ShouldBeEnabledNow leaves the decision to the scenario. DoActivation
 * records the use, runs the action through Rules, and then either withdraws the prompt or checks
 * anew whether it is enabled.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Lets the players use the scenario's own action.</summary>
public class ScenarioActivation : Activation
{
    public ScenarioActivation(GameController gameController)
        : base(
            gameController, gameController.ScenarioController, null, isPersistent: false, isExclusive: false, isOptional: true, isGrowthIcon: false,
            skipToAutoResolve: false) => NumberOfTimesUsed = gameController.GetNumberOfScenarioActivationsUsedThisState();

    /// <summary>
    /// Read through Rules at each access, so it can be null; the descriptive members cope with
    /// that, while DoActivation relies on a scenario being there.
    /// </summary>
    public ScenarioController? Scenario => Rules.ScenarioController;
    public override bool DoesAffectIsland => true;
    public override bool ShouldCheckForContinueAfterActivation => true;
    public override bool ShouldConfigureWithUseActivationJournalEntry => true;

    /// <summary>The number of uses makes each use a question of its own; a loaded game goes on counting.</summary>
    public override string ActivationString => $"Scenario-{Scenario?.Identifier}-{Rules.StateController?.Identifier}-{NumberOfTimesUsed}";

    public override bool ShouldSaveAfterActivation() => true;

    public override string? GetWarningOutput() => Scenario == null ? "Scenario is null" : null;

    public override bool ShouldBeEnabledNow() => Scenario?.ShouldActivationBeEnabled(this) ?? false;

    public override string ToFriendlyString() => $"[{Scenario?.Title}] {Scenario?.ScenarioUniqueActionDescription}";

    public override string ToString() => $"{GetType().Name}: Scenario={Scenario?.Identifier}]";

    /// <summary>
    /// Using the prompt is the whole answer, so there is nothing to take from the information.
    /// </summary>
    public override void TakeAnswer(IReadOnlyList<object?>? information)
    {
    }

    protected override Routine DoActivation()
    {
        // Recorded before the action runs, so the use stands in the journal ahead of anything the
        // action adds.
        RecordUseActivationJournalEntry();
        yield return Do(Rules.DoScenarioUniqueAction(SourceController, null));

        // Asked only after the action, so the scenario can judge by what the action has changed.
        if (Scenario!.ShouldDeactivateAfterUse)
            DeactivateSelf();
        else
            EvaluateIsEnabled();
    }
}
