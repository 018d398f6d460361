using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public static class PowerControllerFactory
{
    public static PowerController? CreatePowerController(GameController? gameController, BaseController ownerController, Power? power) => throw new NotImplementedException();
}
