using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class ScenarioActivation(GameController g) : Activation(g, g.ScenarioController, null, false, false, true, false, false)
{
    public override string ActivationString => throw new NotImplementedException();
    protected override Routine DoActivation() => throw new NotImplementedException();
    public ScenarioController? Scenario => GameController!.ScenarioController;
}
