/*
 * Keeps a list of controllers for each AskType and turns their opinions into one result. Questions
 * with a single answer go through AskFirst or AskControllersForFirstAnswer, where the earliest
 * registered opinion wins; amounts go through AskForSumIfAny, which adds the opinions up. Where no
 * rule has an opinion these give null, and the methods that callers use for a definite value then
 * fall back to what the land, power or presence says itself, or to a fixed default. A type needs
 * its list in _askList before a controller can register for it or AskFirst can ask it.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Rules that change other rules register here and are asked in the order of their registration. "No" is an answer like "yes";
// a rule without an opinion answers nothing.
public partial class GameController
{
    /// <summary>
    /// The registration goes to the end of the list, so for questions with a single answer a later
    /// controller only counts where the earlier ones have no opinion. Registering twice puts it in
    /// twice.
    /// </summary>
    public void AddToAskList(AskType askType, BaseController controller)
    {
        // One entry for each pair of type and controller: a second registration under the same
        // type overwrites it, while the list below keeps both.
        if (_findRegistering != null)
            _rulesOfAnswers[(askType, controller)] = _findRegistering;

        // A missing list is logged, not created, and the controller is then not asked.
        if (_askList.TryGetValue(askType, out var list))
            list.Add(controller);
        else
            Log.Warning($"Attempted to add a controller to a non-existant AskType list: {askType}");
    }

    /// <summary>Takes back one registration, also of a controller that is registered twice.</summary>
    public void RemoveFromAskList(AskType askType, BaseController controller)
    {
        if (!_askList.TryGetValue(askType, out var list) || !list.Remove(controller))
            Log.Warning($"Attempted to remove a controller to a non-existant AskType list: {askType}");
    }

    /// <summary>
    /// Unlike RemoveFromAskList it stays silent where the controller isn't registered, so the
    /// caller needn't know the types.
    /// </summary>
    public void RemoveFromAllAskLists(BaseController controller)
    {
        foreach (var list in _askList.Values)
            list.Remove(controller);
    }

    /// <summary>Without criteria this is the list itself: later registrations appear in it.</summary>
    public IReadOnlyList<BaseController> FindControllersInList(AskType askType, Func<BaseController, bool>? criteria = null)
    {
        if (!_askList.TryGetValue(askType, out var list))
            return [];

        // With criteria the result is a copy, fixed at the time of the call. Without them callers
        // walk the live list, so a question must not add or remove registrations of its own type.
        return criteria == null ? list : [.. list.Where(criteria)];
    }

    /// <summary>
    /// Stops at the first opinion, so later controllers aren't even asked. If three controllers
    /// answer null, false and true, the result is the second one with false. The controller comes
    /// along because callers such as GetRavageTargetsForLand go on to use it.
    /// </summary>
    public (BaseController Controller, T Answer)? AskControllersForFirstAnswer<T>(
        AskType askType, Func<BaseController, T?> question, Func<BaseController, bool>? criteria = null)
        where T : struct
    {
        foreach (var controller in FindControllersInList(askType, criteria))
            if (question(controller) is { } answer)
                return (controller, answer);

        return null;
    }

    /// <summary>A controller answers once, however often it is registered.</summary>
    public OrderedDictionary<BaseController, T> AskControllersForAllAnswers<T>(
        AskType askType, Func<BaseController, T?> question, Func<BaseController, bool>? criteria = null)
        where T : struct
    {
        var answers = new OrderedDictionary<BaseController, T>();

        // Distinct also keeps Add from throwing, as a dictionary takes a key only once. The
        // answers stand in the order of first registration.
        foreach (var controller in FindControllersInList(askType, criteria).Distinct())
            if (question(controller) is { } answer)
                answers.Add(controller, answer);

        return answers;
    }

    public int AskForSum(AskType askType, Func<BaseController, int?> question, Func<BaseController, bool>? criteria = null) =>
        AskForSumIfAny(askType, question, criteria) ?? 0;

    public int AskForAdjustDefenseValue(LandController? land) =>
        land == null ? 0 : AskForSum(AskType.DefenseValueAdjustment, controller => controller.AskForDefenseValueAdjustment(land));

    /// <summary>
    /// No land means no opinion, so null comes back without asking. The arguments travel in a tuple
    /// because the static lambda can't capture them.
    /// </summary>
    public bool? AskIfLandContainsSacredSiteOfSpirit(LandController? land, SpiritController spirit, bool forPowerTargeting) =>
        land == null ? null : AskFirst(
            AskType.SacredSite, (spirit, land, forPowerTargeting), static (c, about) => c.AskIfContainsSacredSite(about.spirit, about.land, about.forPowerTargeting));

    public bool? AskForPowerSpeed(BaseController? source, PowerController? power) =>
        power == null ? null : AskFirst(AskType.PowerSpeed, (source, power), static (c, about) => c.AskForPowerSpeed(about.source, about.power));

    public LandType? AskLandType(LandController? land) =>
        land == null ? null : AskFirst(AskType.LandType, land, static (c, land) => c.AskForLandType(land));

    public bool? AskIfLandIsInPlay(BaseController? source, LandController land) =>
        AskFirst(AskType.LandInPlay, (source, land), static (c, about) => c.AskIfLandIsInPlay(about.source, about.land));

    public bool? AskIfLandCanBeRavaged(LandController? land) =>
        land == null ? null : AskFirst(AskType.LandCanBeRavaged, land, static (c, land) => c.AskIfLandCanBeRavaged(land));

    public bool? AskIfLandCanBeBlighted(LandController? land) =>
        land == null ? null : AskFirst(AskType.LandCanBeBlighted, land, static (c, land) => c.AskIfLandCanBeBlighted(land));

    public bool? AskIfSpiritOwnsPresence(SpiritController spirit, PresenceController? presence, bool forPowerTargeting) =>
        presence == null ? null : AskFirst(
            AskType.SpiritOwnsPresence,
            (spirit, presence, forPowerTargeting),
            static (c, about) => c.AskIfSpiritOwnsPresence(about.spirit, about.presence, about.forPowerTargeting));

    /// <summary>
    /// Adds up the changes of the rules instead of taking the first: +1 and +2 make 3. Null means
    /// that no rule touches the range.
    /// </summary>
    public int? AskModifiedPowerRange(BaseController? source, PowerController? power) =>
        power == null ? null : AskForSumIfAny(AskType.PowerRange, controller => controller.AskPowerRange(source, power));

    public bool? AskIfZezirDealSimultaneousDamage(LandController land) =>
        AskFirst(AskType.ZezirSimultaneousDamage, land, static (c, land) => c.AskIfZezirDealSimultaneousDamage(land));

    public bool? AskIfShouldBuildInLand(LandController land) =>
        AskFirst(AskType.ShouldBuildInLand, land, static (c, land) => c.AskIfShouldBuildInLand(land));

    /// <summary>
    /// A move and a change of strife share one question. Callers fill in the half that concerns
    /// them and leave the other at null or 0, so a rule has to cope with missing locations.
    /// </summary>
    public int? AskForIslandPieceHealthAdjustmentsForMove(
        IslandPieceController piece, LocationController? origin, LocationController? destination, int strifeAdded, int strifeRemoved) =>
        AskForSumIfAny(
            AskType.IslandPieceHealthAdjustment,
            controller => controller.AskForIslandPieceHealthAdjustment(piece, origin, destination, strifeAdded, strifeRemoved));

    /// <summary>The first controller with an opinion decides alone: when it says no, the ending stands.</summary>
    public BaseController? AskForControllersWithReplacementEndings(EndingResult endingResult) =>
        AskControllersForFirstAnswer(AskType.ReplacesEnding, controller => controller.AskIfShouldReplaceEnding(endingResult)) is (var controller, true)
            ? controller
            : null;

    public bool AskIfDamageShouldBePretend(BaseController? source, List<DamageSourceController> damageSources, bool setDamageInstead) =>
        AskFirst(
            AskType.MakesDamagePretend,
            (source, damageSources, setDamageInstead),
            static (c, about) => c.AskIfDamageShouldBePretend(about.source, about.damageSources, about.setDamageInstead)) ?? false;

    public int? AskForDamageIncrease(BaseController? source, List<DamageSourceController> damageSources) =>
        AskForSumIfAny(AskType.IncreaseDamage, controller => controller.AskForDamageIncrease(source, damageSources));

    public bool? AskIfLandCanBeTargeted(BaseController? source, PowerController power, LandController sourceLand, LandController targetLand) =>
        AskFirst(
            AskType.CanLandBeTargeted,
            (source, power, sourceLand, targetLand),
            static (c, about) => c.AskIfLandCanBeTargetedByPower(about.source, about.power, about.sourceLand, about.targetLand));

    /// <summary>
    /// The defence on the land plus what rules add or take. Amounts of 2 and 3 with a rule
    /// answering -1 make 4. Nothing here stops the sum from falling below 0.
    /// </summary>
    public int GetLandDefenseValue(LandController land) => land.Land.Defense.Sum(defend => defend.Amount) + AskForAdjustDefenseValue(land);

    /// <summary>True is fast.</summary>
    public bool GetPowerSpeed(BaseController? source, PowerController power) => AskForPowerSpeed(source, power) ?? power.Power.Speed;

    public LandType GetLandType(LandController land) => AskLandType(land) ?? land.LandType;

    /// <summary>Nothing brings the lands of a destroyed board back, whatever a rule says about them.</summary>
    public bool IsLandInPlay(BaseController? source, LandController land) => land.IsInPlay && (AskIfLandIsInPlay(source, land) ?? !land.IsOcean);

    /// <summary>
    /// Allowed unless the first rule with an opinion says no; a later no doesn't count against an
    /// earlier yes.
    /// </summary>
    public bool CanLandBeRavaged(LandController land) => AskIfLandCanBeRavaged(land) ?? true;

    public bool CanLandBeBlighted(LandController land) => AskIfLandCanBeBlighted(land) ?? true;

    public bool CanLandBeTargetedByPower(BaseController? source, PowerController power, LandController sourceLand, LandController targetLand) =>
        AskIfLandCanBeTargeted(source, power, sourceLand, targetLand) ?? true;

    /// <summary>
    /// A rule can grant a spirit the presence of another or deny it its own; the owner only decides
    /// when no rule answers.
    /// </summary>
    public bool DoesSpiritOwnPresence(SpiritController spirit, PresenceController presence, bool forPowerTargeting) =>
        AskIfSpiritOwnsPresence(spirit, presence, forPowerTargeting) ?? presence.OwnerSpiritController == spirit;

    /// <summary>Other rules change a range; they never give one to a power that has none.</summary>
    public int? GetPowerRange(BaseController? source, PowerController power, int? powerTextRange = null) =>
        (powerTextRange ?? power.RangeDistance) + (AskModifiedPowerRange(source, power) ?? 0);

    public int? GetIslandPieceHealthAdjustmentsForMove(IslandPieceController piece, LocationController? origin, LocationController? destination) =>
        AskForIslandPieceHealthAdjustmentsForMove(piece, origin, destination, strifeAdded: 0, strifeRemoved: 0);

    public int? GetIslandPieceHealthAdjustmentsForHandlingTokens(IslandPieceController piece, int strifeAdded, int strifeRemoved) =>
        AskForIslandPieceHealthAdjustmentsForMove(piece, origin: null, destination: null, strifeAdded, strifeRemoved);

    public int GetDamageIncrease(BaseController? source, List<DamageSourceController> damageSources) => AskForDamageIncrease(source, damageSources) ?? 0;

    /// <summary>Like the public form, but without garbage: the question gets what it is about instead of capturing it.</summary>
    private T? AskFirst<TAbout, T>(AskType askType, TAbout about, Func<BaseController, TAbout, T?> question)
        where T : struct
    {
        // The index expects a list for the type, where FindControllersInList would give an empty
        // one. The walk is over the live list, in the order of registration.
        foreach (var controller in _askList[askType])
            if (question(controller, about) is { } answer)
                return answer;

        return null;
    }

    /// <summary>
    /// Null stands for no answers and 0 for answers that cancel out: 2, null and -2 make 0, while
    /// null alone makes null. A controller registered twice adds its amount once, since the answers
    /// are kept by controller.
    /// </summary>
    private int? AskForSumIfAny(AskType askType, Func<BaseController, int?> question, Func<BaseController, bool>? criteria = null)
    {
        var answers = AskControllersForAllAnswers(askType, question, criteria).Values;
        return answers.Count == 0 ? null : answers.Sum();
    }
}
