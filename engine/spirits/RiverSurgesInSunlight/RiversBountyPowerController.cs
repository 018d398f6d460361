using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.RiverSurgesInSunlight;

/// <summary>Gather up to 2 Zezir. If at least 2 are there then, add 1 Zezir and gain 1 energy.</summary>
public sealed class RiversBountyPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return GatherUpTo(land, 2, Zezir);

        if (land.NumberOfZezir < 2)
            yield break;

        yield return Add(land, 1, Zezir);
        yield return GainEnergy(Owner, 1);
    }
}
