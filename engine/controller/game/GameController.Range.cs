using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Distances are counted in steps between adjacent lands. Lands out of play are neither entered nor crossed, but a walk may begin in one.
public partial class GameController
{
    /// <summary>Walks outward ring by ring, up to the end of the ring in which a land meets the stop criteria.</summary>
    public bool LoopThroughAdjacentLands(
        BaseController? source,
        List<LandController> sourceLands,
        out int distance,
        Func<LandController, int, bool> stopCriteria,
        Func<LandController, bool>? landCriteria = null,
        List<LandController>? landsThatMeetCriteria = null)
    {
        distance = 0;

        foreach (var ring in WalkRings(source, sourceLands, includeOutOfPlayLands: false))
        {
            bool isStopped = false;

            foreach (var land in ring)
            {
                if (landsThatMeetCriteria != null && landCriteria?.Invoke(land) == true)
                    landsThatMeetCriteria.Add(land);

                isStopped |= stopCriteria(land, distance);
            }

            if (isStopped)
                return true;

            distance++;
        }

        return false;
    }

    /// <summary>-1 when there is no way.</summary>
    public int GetDistanceBetweenLands(BaseController? source, LandController sourceLand, LandController targetLand) =>
        LoopThroughAdjacentLands(source, [sourceLand], out int distance, (land, _) => land == targetLand) ? distance : -1;

    /// <summary>Without a range: every land of the island, oceans included.</summary>
    public IReadOnlyList<LandController> GetLandsWithinRange(
        BaseController? source, IEnumerable<LandController> sourceLands, int? range, Func<LandController, bool>? criteria = null)
    {
        if (range == null)
            return [.. FindLandControllers(source, land => land.IsInPlay && (criteria?.Invoke(land) ?? true), includeOutOfPlay: true)];

        var lands = new List<LandController>();
        LoopThroughAdjacentLands(source, [.. sourceLands], out _, (_, distance) => distance >= range, criteria ?? (_ => true), lands);
        return lands;
    }

    public IReadOnlyList<LandController> GetLandsWithinRangeOfSpiritsPresence(
        BaseController? source,
        SpiritController spirit,
        int? range,
        Func<LandController, bool>? criteria,
        bool forPowerTargeting,
        bool ignoreLandTypeRestrictions,
        SpiritController? overrideSpiritPlacingPresence,
        bool forPlacingPresence)
    {
        var sourceLands = FindLandControllers(
            source, land => land.PresenceOfSpirit(spirit, forPowerTargeting, inPlayOnly: true) > 0, includeOutOfPlay: true);

        if (!forPlacingPresence)
            return GetLandsWithinRange(source, sourceLands, range, criteria);

        var placingSpirit = overrideSpiritPlacingPresence ?? spirit;
        return GetLandsWithinRange(
            source,
            sourceLands,
            range,
            land => placingSpirit.CanMovePresenceToLand(source, land, ignoreLandTypeRestrictions) && (criteria?.Invoke(land) ?? true));
    }

    /// <summary>All matching lands at the smallest distance; the origin is at distance 0.</summary>
    public IReadOnlyList<LandController> FindNearestLands(
        BaseController? source, LandController? originLand, Func<LandController, bool> landCriteria, out int distance, bool includeOutOfPlayLands = false)
    {
        distance = 0;

        if (originLand == null)
            return [];

        foreach (var ring in WalkRings(source, [originLand], includeOutOfPlayLands))
        {
            var lands = ring.FindAll(land => landCriteria(land));

            if (lands.Count > 0)
                return lands;

            distance++;
        }

        return [];
    }

    /// <summary>By the printed terrain, whatever a rule makes of the land.</summary>
    public LandController? FindHighestNumberedLandOnBoard(BaseController? source, LandType landType, IslandBoardController islandBoard) =>
        FindLandControllers(source, land => land.OwnerBoard == islandBoard && land.LandType == landType).MaxBy(land => land.LandNumber);

    /// <summary>The given lands, then again and again the neighbours that no ring has held yet.</summary>
    private static IEnumerable<List<LandController>> WalkRings(BaseController? source, IEnumerable<LandController> lands, bool includeOutOfPlayLands)
    {
        var reached = new HashSet<LandController>();
        List<LandController> ring = [.. lands.Where(reached.Add)];

        while (ring.Count > 0)
        {
            yield return ring;
            ring = [.. ring.SelectMany(land => land.GetAdjacentLands(source, includeOutOfPlayLands)).Where(reached.Add)];
        }
    }
}
