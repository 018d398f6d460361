using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class GainEnergyAction(GameController g, BaseController? source, SpiritController spirit, int amount, bool fromPresenceTrack) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public SpiritController SpiritGainingEnergy => spirit;
    public int AmountOfEnergy => amount;
    public bool IsFromPresenceTrack => fromPresenceTrack;
    public override bool IsSpiritAction => fromPresenceTrack;
}
