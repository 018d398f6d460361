using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>2 fear, with at least 2 towns or cities 3.</summary>
public sealed class RainOfBloodPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(land.NumberOfTownsAndCities >= 2 ? 3 : 2);
    }
}
