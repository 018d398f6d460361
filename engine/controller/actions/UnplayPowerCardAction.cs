using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class UnplayPowerCardAction(GameController g, BaseController? source, SpiritController spirit, PowerCardController powerCard) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public SpiritController SpiritController => spirit;
    public PowerCardController PowerCardController => powerCard;
}
