using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class PayEnergyAction(GameController g, BaseController? source, SpiritController spirit, int amount) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public SpiritController SpiritPayingEnergy => spirit;
    public int AmountOfEnergy { get; private set; } = amount;
}
