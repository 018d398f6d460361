/*
 * Lets the scenario perform its own action and records it in the journal, with the land if there
 * is one. The scenario also decides about saving before and after and supplies the text.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The scenario's own action happens, in a land or without one.</summary>
public class ScenarioUniqueAction(GameController gameController, BaseController? source, LocationController? locationForAction) : GameAction(gameController, source)
{
    public LocationController? LocationForAction { get; } = locationForAction;
    /// <summary>
    /// Looked up on each use, not kept. The members below rely on a scenario being in the game, so
    /// build this action only when there is one.
    /// </summary>
    public ScenarioController? Scenario => Rules.ScenarioController;

    public override bool IsRuleAction => true;

    public override RuleActionType? GetRuleActionType() => RuleActionType.ScenarioAction;

    public override bool ShouldSaveBeforeAction() => Scenario!.ShouldSaveBeforeUniqueAction;

    public override bool ShouldSaveAfterAction() => Scenario!.ShouldSaveAfterUniqueAction;

    public override Routine DoActionRoutine()
    {
        yield return Run(Scenario!.PerformScenarioUniqueAction(LocationForAction));
        // Recorded only after the scenario's routine has run; without a land the entry holds null.
        SetJournalIndex(Journal.RecordScenarioUniqueActionJournalEntry(Scenario.Scenario, LocationForAction?.Location));
    }

    public override string ToFriendlyString(bool pastTense) => $"{Scenario!.ScenarioUniqueActionDescription}.";

    public override string ToString() => $"[{GetType().Name}: Source={SourceModel}]";
}
