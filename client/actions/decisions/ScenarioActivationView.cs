using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player does what only this scenario allows.</summary>
public class ScenarioActivationView : ActivationView<ScenarioActivation>
{
    // Set by the builder.
    public PromptButton? ActivationButton;
}
