using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Destroy all explorers, towns and Zezir. 3 plant, 2 animal, 1 water: spare the Zezir and destroy 1 city.</summary>
public sealed class TheJungleHungersPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return DestroyAll(land, Explorer, Town);
        yield return Threshold() ? Destroy(land, 1, City) : DestroyAll(land, Zezir);
    }
}
