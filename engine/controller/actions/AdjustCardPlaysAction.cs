using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class AdjustCardPlaysAction(GameController g, BaseController? source, SpiritController spirit, int adjustment) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public SpiritController SpiritAdjustingCardPlays => spirit;
    public int NumberOfCardPlays => adjustment;
}
