using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class LoseElementsAction(GameController g, BaseController? source, SpiritController spirit, IEnumerable<ElementType> elements) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public SpiritController SpiritLosingElements => spirit;
    public IReadOnlyList<ElementType> ElementsToLose { get; } = elements.ToList();
}
