using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses a piece on the island.</summary>
public class SelectPieceActivationView : ActivationView<SelectPieceActivation>
{
    protected override void Arm(SelectPieceActivation activation)
    {
        foreach (var piece in activation.PieceChoices)
            IslandView?.FindPieceView(piece)?.ActivateForSelectPiece(activation, () => IntendActivation(activation, piece));
    }

    protected override void Disarm(SelectPieceActivation activation)
    {
        foreach (var piece in activation.PieceChoices)
            IslandView?.FindPieceView(piece)?.DeactivateForSelectPiece(activation);
    }

    protected override void Refresh(SelectPieceActivation activation)
    {
        foreach (var piece in activation.PieceChoices)
            IslandView?.FindPieceView(piece)?.UpdateInteractions();
    }
}
