using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class ChooseElementsActivation(GameController g, BaseController? source, IEnumerable<SpiritController>? decisionMakers, SpiritController spiritToGain, int? numberOfElementsToChoose, bool isOptional, bool allowRepeatElements, IEnumerable<ElementType>? allowedElements, bool isPersistent) : Activation(g, source, decisionMakers, isPersistent, !isPersistent, isOptional, false, false)
{
    public override string ActivationString => throw new NotImplementedException();
    protected override Routine DoActivation() => throw new NotImplementedException();
    public IReadOnlyList<ElementType>? ElementsChosen { get; private set; }
    public SpiritController SpiritToGain => spiritToGain;
    public int? NumberOfElementsToChoose => numberOfElementsToChoose;
    public bool AllowRepeatElements => allowRepeatElements;
    public IEnumerable<ElementType>? AllowedElements => allowedElements;
    public void GiveInfo(IEnumerable<ElementType>? elements) => ElementsChosen = elements?.ToList();
}
