using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class SelectSpiritActivation(GameController g, BaseController? source, IEnumerable<SpiritController>? decisionMakers, IEnumerable<SpiritController> choices, SelectSpiritReason reason, Func<SelectSpiritActivation, Routine?>? response, bool isOptional, IEnumerable<PieceController>? associatedPieces = null, Func<SpiritController, int?>? associatedAmount = null)
    : SelectionActivation<SpiritController>(g, source, decisionMakers, choices, false, isOptional, null, associatedPieces)
{
    public override string ActivationString => throw new NotImplementedException();
    public SelectSpiritReason SelectSpiritReason => reason;
    public Func<SelectSpiritActivation, Routine?>? Response => response;
    public IReadOnlyList<SpiritController> SpiritChoices => Choices;
    public SpiritController? SelectedSpirit => Selected;
    public int? GetAssociatedAmount(SpiritController s) => associatedAmount?.Invoke(s);
}
