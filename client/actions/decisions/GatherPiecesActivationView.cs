using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses pieces that come into a land.</summary>
public class GatherPiecesActivationView : ActivationView<GatherPiecesActivation, HashSet<PieceController>>
{
    // Set by the builder.
    public PromptButton? FinishedButton;
}
