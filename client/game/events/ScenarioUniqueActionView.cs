/*
 * Shows a scenario's own effect on the land where it acts. An action without a land or without a
 * scenario is only logged.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>What only one scenario does.</summary>
public class ScenarioUniqueActionView : GameActionView<ScenarioUniqueAction>
{
    public override bool ImplementsDidPerformAction => true;

    protected override Routine DidPerform(ScenarioUniqueAction action)
    {
        Log.Debug("ScenarioUniqueActionView.DidPerformAction: " + action);

        if (action is { LocationForAction: LandController land, Scenario: { } scenario })
            IslandView.FindLandView(land)?.ShowScenarioEffect(scenario);

        yield return null;
    }
}
