using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class PlayPowerCardActivation(GameController g, BaseController? source, SpiritController spirit, PowerCardController card) : Activation(g, source, [spirit], false, false, true, false, false)
{
    public override string ActivationString => throw new NotImplementedException();
    protected override Routine DoActivation() => throw new NotImplementedException();
    public SpiritController SpiritToPlayPowerCard => spirit;
    public PowerCardController PowerCardToPlay => card;
}
