using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public static class GameModifierControllerFactory
{
    public static AdversaryController? CreateAdversaryController(GameController gameController, Adversary adversary) => throw new NotImplementedException();
    public static ScenarioController? CreateScenarioController(GameController gameController, Scenario scenario) => throw new NotImplementedException();
}
