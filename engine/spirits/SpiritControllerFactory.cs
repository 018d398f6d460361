using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public static class SpiritControllerFactory
{
    public static IReadOnlyList<SpiritController?> CreateSpiritControllers(GameController gameController, IEnumerable<Spirit> spirits) => throw new NotImplementedException();
}
