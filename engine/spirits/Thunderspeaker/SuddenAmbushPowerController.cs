using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.Thunderspeaker;

/// <summary>Gather up to 1 Zezir. Destroy 1 explorer for each Zezir in the land.</summary>
public sealed class SuddenAmbushPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return GatherUpTo(land, 1, Zezir);
        yield return Destroy(land, land.NumberOfZezir, Explorer);
    }
}
