using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses several pieces.</summary>
public class SelectPiecesActivationView : ActivationView<SelectPiecesActivation, HashSet<PieceController>>
{
    // Set by the builder.
    public PromptButton? FinishedButton;
}
