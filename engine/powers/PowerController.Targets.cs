namespace Quillmarsh.Emberveil.Engine.Controller;

// What a power may be aimed at, and from where it reaches there.
public partial class PowerController
{
    /// <summary>Specific targets must be of the right kind, but may lie at any distance.</summary>
    public List<PowerTargetController> GetPowerTargetChoices(IEnumerable<PowerTargetController>? specificTargets = null, int? overrideRange = null)
    {
        if ((overrideRange ?? GameController?.GetPowerRange(this, this)) is not { } range)
            return DoesTargetSpirit ? [.. FindTargetSpirits()] : [.. FindLandControllers(IsTargetLand)];

        if (DoesTargetSpirit)
            Log.Warning($"{GetType().Name}.{nameof(GetPowerTargetChoices)} should have targetLandCriteria set, but it was null.");

        Func<LandController, bool> landCriteria = DoesTargetSpirit ? _ => true : IsTargetLand;

        if (specificTargets != null)
            return [.. specificTargets.OfType<LandController>().Where(landCriteria)];

        var sourceLands = GetViableSourceLandsForPower();

        if (sourceLands.Count == 0)
            return [];

        var lands = Rules.GetLandsWithinRange(this, sourceLands, range, landCriteria);
        return Rules.FindControllersInList(AskType.CanLandBeTargeted).Count == 0
            ? [.. lands]
            : [.. lands.Where(land => Rules.CanLandBeTargetedByPower(this, this, FindNearestSourceLand(land, sourceLands)!, land))];
    }

    /// <summary>The lands from which the range is counted.</summary>
    public List<LandController> GetViableSourceLandsForPower()
    {
        if (DoesTargetSpirit || OwnerSpiritController is not { } owner)
            return [];

        return [.. FindLandControllers(IsSourceLand)];

        bool IsSourceLand(LandController land) =>
            land.PresenceOfSpirit(owner, forPowerTargeting: true, inPlayOnly: true) > 0
            && (!RangeSacredSite || Rules.DoesLandContainSacredSiteOfSpirit(land, owner, forPowerTargeting: true))
            && (RangeLandTypes is not { Count: > 0 } landTypes || landTypes.Contains(Rules.GetLandType(land)));
    }

    /// <summary>
    /// For the second land of a power with two targets and two ranges: once the shorter range has reached the first land, the longer one is
    /// left for the second.
    /// </summary>
    public int? GetSecondaryRangeForPower(BaseController source, LandController currentSource, LandController currentTarget)
    {
        var primary = Rules.GetPowerRange(source, this);
        var secondary = Rules.GetPowerRange(source, this, RangeSecondary);

        if (primary is not { } first || secondary is not { } second)
            return null;

        return Rules.GetDistanceBetweenLands(source, currentSource, currentTarget) <= second ? Math.Max(first, second) : Math.Min(first, second);
    }

    /// <summary>Of several at the same distance, the first.</summary>
    internal LandController? FindNearestSourceLand(LandController target, IReadOnlyCollection<LandController> sourceLands) =>
        Rules.FindNearestLands(this, target, sourceLands.Contains, out _) is [var nearest, ..] ? nearest : null;

    private bool IsTargetLand(LandController land) => land.DoesMatchTargetType(this, TargetType);

    /// <summary>A spirit that plays alone counts as another one for itself.</summary>
    private IEnumerable<SpiritController> FindTargetSpirits() => TargetType switch
    {
        TargetType.You => SpiritControllers.Where(spirit => spirit == OwnerSpiritController),
        TargetType.AnotherSpirit => SpiritControllers.Where(spirit => spirit != OwnerSpiritController || Rules.IsSoloMode),
        _ => SpiritControllers,
    };
}
