using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class CompleteSetupAction(GameController g, BaseController? source) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
}
