using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class ScenarioUniqueAction(GameController g, BaseController? source, LocationController? locationForAction) : GameAction(g, source)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public LocationController? LocationForAction => locationForAction;
    public ScenarioController? Scenario => GameController!.ScenarioController;
}
