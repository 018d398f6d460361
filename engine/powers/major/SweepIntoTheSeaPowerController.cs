using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// Push all explorers and towns into the adjacent land nearest to the ocean. Or on the coast, destroy them. 3 water, 2 air, 1 earth: repeat this
/// power on an adjacent land.
/// </summary>
public sealed class SweepIntoTheSeaPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        var around = Adjacent(land);
        yield return Choose(
            Option("Push all {Explorer}/{Town} closer to Ocean", () => Run(PushInvadersToOceanResponse(land, around))),
            Option("Destroy all {Explorer}/{Town}", () => DestroyAll(land, Explorer, Town), when: () => land.IsCoastal(this)));

        if (Threshold())
            yield return RepeatThis(on: around);
    }

    private Routine PushInvadersToOceanResponse(LandController land, IReadOnlyList<LandController> around)
    {
        var swept = land.Explorers.Concat(land.Towns).ToList();

        if (swept.Count == 0)
            yield break;

        // No way leads over a destroyed board to its ocean.
        var oceans = Rules.FindNearestLands(this, land, other => other.IsOcean && other.IsInPlay, out _, includeOutOfPlayLands: true);
        yield return ChooseLand(oceans, SelectLocationReason.NearestLand, swept);

        if (ChosenLand is { } ocean)
            yield return InLands(
                1,
                Rules.FindNearestLands(this, ocean, around.Contains, out _),
                SelectLocationReason.NearestLand,
                other => Move(swept, other, isPush: true),
                "lands closer to the Ocean",
                piecesToShow: swept);
    }
}
