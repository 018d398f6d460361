/*
 * Offers a scenario's own action on one prompt button: arming and refreshing both serve the button
 * with the action's description, a click sends the answer through IntendActivation, and disarming
 * releases the button for that activation.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player does what only this scenario allows.</summary>
public class ScenarioActivationView : ActivationView<ScenarioActivation>
{
    // Set by the builder.
    public PromptButton? ActivationButton;

    public override string? GetHintText(Activation activation) => GetText(activation) + ".";

    protected override void Arm(ScenarioActivation activation) => ShowButton(activation);

    protected override void Refresh(ScenarioActivation activation) => ShowButton(activation);

    protected override void Disarm(ScenarioActivation activation) => ActivationButton?.Release(activation);

    /// <summary>
    /// The cast holds only for scenario activations; a missing scenario or description gives an
    /// empty text instead of null.
    /// </summary>
    private static string GetText(Activation activation) => ((ScenarioActivation)activation).Scenario?.ScenarioUniqueActionDescription ?? "";

    private void ShowButton(ScenarioActivation activation) => ActivationButton?.Serve(activation, GetText(activation), () => IntendActivation(activation));
}
