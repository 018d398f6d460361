using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public static class LocationControllerFactory
{
    public static LocationController CreateLocationController(GameController? gameController, Location location) => new(gameController, location);
}
