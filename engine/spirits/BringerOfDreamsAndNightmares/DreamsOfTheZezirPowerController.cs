using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.BringerOfDreamsAndNightmares;

/// <summary>Gather up to 2 Zezir. Or with towns or cities, 1 fear per Zezir, at most 3.</summary>
public sealed class DreamsOfTheZezirPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option("Gather up to 2 {Zezir}", () => GatherUpTo(land, 2, Zezir)),
            Option("1 Fear per {Zezir} (Max 3)", () => Fear(Math.Min(land.NumberOfZezir, 3)), when: () => land.HasZezir && land.NumberOfTownsAndCities > 0));
    }
}
