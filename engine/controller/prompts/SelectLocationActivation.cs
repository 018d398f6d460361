using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class SelectLocationActivation(GameController g, BaseController? source, IEnumerable<SpiritController>? decisionMakers, IEnumerable<LocationController> choices, SelectLocationReason reason, Func<SelectLocationActivation, Routine?>? response, bool isOptional, IEnumerable<PieceController>? associatedPieces = null, Func<LocationController, int?>? associatedAmount = null, bool skipToAutoResolve = false, string instanceIdentifierSuffix = "")
    : SelectionActivation<LocationController>(g, source, decisionMakers, choices, false, isOptional, null, associatedPieces, 1, skipToAutoResolve)
{
    public override string ActivationString => string.Concat(instanceIdentifierSuffix, response);
    public SelectLocationReason SelectLocationReason => reason;
    public Func<SelectLocationActivation, Routine?>? Response => response;
    public IReadOnlyList<LocationController> LocationChoices => Choices;
    public LocationController? SelectedLocation => Selected;
    public int? GetAssociatedAmount(LocationController location) => associatedAmount?.Invoke(location);
}
