using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class SelectPieceActivation(GameController g, BaseController? source, IEnumerable<SpiritController>? decisionMakers, IEnumerable<PieceController> choices, SelectPieceReason reason, bool isOptional, Func<SelectPieceActivation, Routine?>? response = null)
    : SelectionActivation<PieceController>(g, source, decisionMakers, choices, false, isOptional, null, null)
{
    public override string ActivationString => throw new NotImplementedException();
    public SelectPieceReason SelectPieceReason => reason;
    public Func<SelectPieceActivation, Routine?>? Response => response;
    public IReadOnlyList<PieceController> PieceChoices => Choices;
    public PieceController? SelectedPiece => Selected;
}
