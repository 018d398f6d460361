using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Makes the controllers of all locations that aren't lands or spaces of a presence track.</summary>
public static class LocationControllerFactory
{
    public static LocationController CreateLocationController(GameController? gameController, Location location) => new(gameController, location);
}
