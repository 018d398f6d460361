using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class UnplayPowerCardActivation(GameController g, BaseController? source, SpiritController spirit, PowerCardController card) : Activation(g, source, [spirit], false, false, true, false, false)
{
    public override string ActivationString => throw new NotImplementedException();
    protected override Routine DoActivation() => throw new NotImplementedException();
    public SpiritController SpiritToUnplayPowerCard => spirit;
    public PowerCardController PowerCardToUnplay => card;
}
