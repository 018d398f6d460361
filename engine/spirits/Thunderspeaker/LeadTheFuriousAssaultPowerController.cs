using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.Thunderspeaker;

/// <summary>1 sun, 1 fire: destroy 1 town for every 2 Zezir. 3 sun, 2 fire: also 1 city for every 3. 4 air: may be fast.</summary>
public sealed class LeadTheFuriousAssaultPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override int? FasterWith => 0;

    protected override Routine Use(LandController land)
    {
        if (!Threshold(1))
            yield break;

        yield return Destroy(land, land.NumberOfZezir / 2, Town);

        if (Threshold(2))
            yield return Destroy(land, land.NumberOfZezir / 3, City);
    }
}
