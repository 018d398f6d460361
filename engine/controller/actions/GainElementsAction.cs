using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class GainElementsAction(GameController g, BaseController? source, SpiritController spirit, IEnumerable<ElementType> elementsToGain) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public SpiritController SpiritGainingElements => spirit;
    public IReadOnlyList<ElementType> ElementsToGain { get; } = elementsToGain.ToList();
}
