using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class ForgetPowerCardAction(GameController g, BaseController? source, PowerCardController powerCardController) : MoveCardAction(g, source, powerCardController, null, default)
{
    public SpiritController? SpiritForgettingPowerCard { get; } = powerCardController.OwnerSpiritController;
    public PowerCardController PowerCardBeingForgetten => (PowerCardController)CardBeingMoved;
}
