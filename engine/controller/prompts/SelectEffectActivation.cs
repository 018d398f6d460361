using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class SelectEffectActivation(GameController g, BaseController? source, IEnumerable<SpiritController>? decisionMakers, IEnumerable<Effect> effects, bool isOptional)
    : SelectionActivation<Effect>(g, source, decisionMakers, effects, false, isOptional, 1, null)
{
    public override string ActivationString => throw new NotImplementedException();
    public IReadOnlyList<Effect> EffectChoices => GetChoices();
    public Effect? SelectedEffect => Selected;
}
