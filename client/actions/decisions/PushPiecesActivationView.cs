using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses pieces of a land and where each of them goes.</summary>
public class PushPiecesActivationView : ActivationView<PushPiecesActivation, PushActivationState>
{
    // Set by the builder.
    public PromptButton? FinishedButton;
}
