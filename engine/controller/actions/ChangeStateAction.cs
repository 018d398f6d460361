using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class ChangeStateAction(GameController g, BaseController? source, StateController? toStateController) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public StateController? FromStateController { get; } = g.StateController;
    public StateController? ToStateController { get; private set; } = toStateController;
    public void SetToStateController(StateController state) => ToStateController = state;
}
