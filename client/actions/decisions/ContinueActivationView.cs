using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The button that ends a phase or a step. It warns while something could still be used.</summary>
public class ContinueActivationView : ActivationView<ContinueActivation>
{
    // Set by the builder.
    public PromptButton? ContinueButton;
    public Node? ConfirmEndPanel;
    public Button? ConfirmEndButton;
    public Label? ConfirmEndLabel;

    protected override void Arm(ContinueActivation activation) => ShowButton(activation);

    protected override void Refresh(ContinueActivation activation) => ShowButton(activation);

    protected override void Disarm(ContinueActivation activation) => ContinueButton?.Release(activation);

    private static string GetButtonText(ContinueReason reason) => reason switch
    {
        ContinueReason.FinishedMovingPieces => "Finish Moving Pieces",
        ContinueReason.FinishedUsingPowers => "Finish Using Powers",
        ContinueReason.FinishedPlayingPowerCards => "Finish Playing Cards",
        _ => "Finish Phase",
    };

    private void ShowButton(ContinueActivation activation) =>
        ContinueButton?.Serve(activation, GetButtonText(activation.ContinueReason), () => IntendActivation(activation));
}
