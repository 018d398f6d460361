/*
 * When the card turns over, has one inland land without towns or cities selected on each board,
 * and adds a town and then a city to it.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>At once: on each board add 1 town and 1 city to an inland land with neither.</summary>
public sealed class PromisingFarmlandsBlightCardController(GameController? gameController, BlightCard blight) : BlightCardController(gameController, blight)
{
    /// <summary>
    /// Tells other rules not to treat the whole card as a single action.
    /// </summary>
    public override bool UseSingleRuleAction => false;
    public override bool ImplementsImmediateEffect => true;

    public override Routine ImmediateEffect()
    {
        yield return Run(Rules.SelectLandPerBoardAndPerformAction(
            this,
            AddTownAndCityResponse,
            SelectLocationReason.AddingTownAndCity,
            land => land.NumberOfTownsAndCities == 0 && land.IsInland(this),
            "Inland lands with no {Town}/{City}"));
    }

    /// <summary>
    /// The criterion is applied when the land is selected, not between these two steps, so the new
    /// town doesn't bar the city from the same land.
    /// </summary>
    private Routine AddTownAndCityResponse(BaseController source, LandController land)
    {
        yield return Do(Rules.AddIslandPieces(this, IslandPieceType.Town, [land], 1));
        yield return Do(Rules.AddIslandPieces(this, IslandPieceType.City, [land], 1));
    }
}
