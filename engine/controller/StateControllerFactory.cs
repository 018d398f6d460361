using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public static class StateControllerFactory
{
    public static IReadOnlyList<StateController?> CreateStateControllers(GameController gameController, IEnumerable<State> states) => throw new NotImplementedException();
}
