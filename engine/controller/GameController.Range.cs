/*
 * Declares the distance questions of the map: walking outward over adjacent lands, measuring
 * between two lands, and collecting lands in range or nearest to an origin. Ranges are nullable,
 * so null has to stay distinct from 0.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public partial class GameController
{
    /// <summary>
    /// Information can come back in three ways: the bool result, the out distance, and the caller's
    /// own landsThatMeetCriteria list. stopCriteria receives a number with each land, landCriteria
    /// the land alone.
    /// </summary>
    public bool LoopThroughAdjacentLands(BaseController? source, List<LandController> sourceLands, out int distance, Func<LandController, int, bool> stopCriteria, Func<LandController, bool>? landCriteria = null, List<LandController>? landsThatMeetCriteria = null) => throw new NotImplementedException();
    public int GetDistanceBetweenLands(BaseController? source, LandController sourceLand, LandController targetLand) => throw new NotImplementedException();
    public IReadOnlyList<LandController> GetLandsWithinRange(BaseController? source, IEnumerable<LandController> sourceLands, int? range, Func<LandController, bool>? criteria = null) => throw new NotImplementedException();
    public IReadOnlyList<LandController> GetLandsWithinRangeOfSpiritsPresence(BaseController? source, SpiritController spirit, int? range, Func<LandController, bool>? criteria, bool forPowerTargeting, bool ignoreLandTypeRestrictions, SpiritController? overrideSpiritPlacingPresence, bool forPlacingPresence) => throw new NotImplementedException();
    /// <summary>
    /// Read the out distance together with the list.
    /// </summary>
    public IReadOnlyList<LandController> FindNearestLands(BaseController? source, LandController? originLand, Func<LandController, bool> landCriteria, out int distance, bool includeOutOfPlayLands = false) => throw new NotImplementedException();
    public LandController? FindHighestNumberedLandOnBoard(BaseController? source, LandType landType, IslandBoardController islandBoard) => throw new NotImplementedException();
}
