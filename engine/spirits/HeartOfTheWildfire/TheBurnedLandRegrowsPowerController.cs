using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.HeartOfTheWildfire;

/// <summary>2 fire, 1 plant: with at least 2 blight there, remove 1. 3 fire, 2 plant: also the last one. 4 fire, 3 plant: remove 2.</summary>
public sealed class TheBurnedLandRegrowsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if ((Threshold(0) && land.NumberOfBlight >= 2) || Threshold(1))
            yield return Remove(land, Threshold(2) ? 2 : 1, Blight);
    }
}
