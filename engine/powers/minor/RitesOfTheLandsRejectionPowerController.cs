using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Nobody builds there this turn, and 1 fear per town and city, at most 1 per Zezir. Or push up to 3 Zezir.</summary>
public sealed class RitesOfTheLandsRejectionPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        ActAsThePower();
        yield return Choose(
            Option(FirstLine, () => Run(PreventBuildAndGenerateFear(land))),
            Option(LastLine, () => PushUpTo(land, 3, Zezir), when: () => land.HasZezir));
    }

    private Routine PreventBuildAndGenerateFear(LandController land)
    {
        yield return PreventBuilds(land);
        yield return Fear(Math.Min(land.NumberOfTownsAndCities, land.NumberOfZezir));
    }
}
