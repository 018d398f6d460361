using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class SelectPiecesActivation(GameController g, BaseController? source, IEnumerable<SpiritController>? decisionMakers, IEnumerable<PieceController> pieceChoices, SelectPieceReason reason, int? minNumberOfPieces, int? maxNumberOfPieces)
    : Activation(g, source, decisionMakers, false, false, minNumberOfPieces is null or 0, false, false)
{
    public override string ActivationString => throw new NotImplementedException();
    protected override Routine DoActivation() => throw new NotImplementedException();
    public IReadOnlyList<PieceController> PieceChoices { get; } = pieceChoices.ToList();
    public IEnumerable<PieceController>? SelectedPieces { get; private set; }
    public int? MinNumberOfPieces { get; } = minNumberOfPieces;
    public int? MaxNumberOfPieces { get; } = maxNumberOfPieces;
    public SelectPieceReason SelectPiecesReason => reason;
    public void GiveInfo(IEnumerable<PieceController>? selectedPieces) => SelectedPieces = selectedPieces;
}
