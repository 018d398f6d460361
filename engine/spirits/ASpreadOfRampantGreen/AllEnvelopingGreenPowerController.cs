using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.ASpreadOfRampantGreen;

/// <summary>2 plant: defend 2. 3 plant, 1 water: defend 4 instead. 4 plant, 2 water: also remove 1 blight.</summary>
public sealed class AllEnvelopingGreenPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (!Threshold(0))
            yield break;

        yield return Defend(land, Threshold(1) ? 4 : 2);

        if (Threshold(2) && land.HasBlight)
            yield return Remove(land, 1, Blight);
    }
}
