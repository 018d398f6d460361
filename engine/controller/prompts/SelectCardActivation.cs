using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class SelectCardActivation(GameController g, BaseController? source, IEnumerable<SpiritController>? decisionMakers, IEnumerable<CardController> cardControllerChoices, SelectCardReason reason, bool isOptional, int? amount, Func<SelectCardActivation, Routine?>? response = null)
    : SelectionActivation<CardController>(g, source, decisionMakers, cardControllerChoices, true, isOptional, amount, null)
{
    public override string ActivationString => string.Concat(response);
    public SelectCardReason SelectCardReason => reason;
    public IReadOnlyList<CardController> CardChoices => Choices;
    public CardController? SelectedCard => Selected;
    public IEnumerable<CardController> UnselectedCards => Unselected;
}
