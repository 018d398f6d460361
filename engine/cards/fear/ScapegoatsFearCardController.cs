using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.FearCards;

/// <summary>
/// I: Each town destroys 1 explorer in its land.
/// II: Each town destroys 1 explorer and each city 2 explorers in its land.
/// III: Destroy all explorers in lands with towns or cities. Each city destroys 1 town in its land.
/// </summary>
public sealed class ScapegoatsFearCardController(GameController? gameController, FearCard fearCard) : FearCardController(gameController, fearCard)
{
    public override Routine TerrorLevel1Effect(BaseController source)
    {
        yield return DestroyPieces(source, land => land.NumberOfTowns);
    }

    public override Routine TerrorLevel2Effect(BaseController source)
    {
        yield return DestroyPieces(source, land => land.NumberOfTowns + 2 * land.NumberOfCities);
    }

    public override Routine TerrorLevel3Effect(BaseController source)
    {
        yield return DestroyPieces(source, land => land.NumberOfTownsAndCities > 0 ? land.NumberOfExplorers : 0, land => land.NumberOfCities);
    }

    /// <summary>In each land this number of explorers and towns, or all when there are fewer; everywhere at once.</summary>
    private Handle DestroyPieces(BaseController source, Func<LandController, int> explorers, Func<LandController, int>? towns = null)
    {
        var lands = FindLandControllers().ToList();

        return Do(Rules.DestroyPieces(
            source,
            [
                .. lands.SelectMany(land => land.Explorers.Take(explorers(land))),
                .. lands.SelectMany(land => land.Towns.Take(towns?.Invoke(land) ?? 0)),
            ]));
    }
}
