using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class PlayPowerCardAction(GameController g, BaseController? source, SpiritController spirit, PowerCardController powerCard, int? overrideCost) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public SpiritController SpiritController => spirit;
    public PowerCardController PowerCardController => powerCard;
    public int PowerEnergyCost => overrideCost ?? powerCard.EnergyCost;
}
