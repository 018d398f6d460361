/*
 * Starts lasting rule changes such as repeated powers, defence or cancelled invader actions. Each
 * public method wraps its arguments in a lambda that calls one method of
 * StatusEffectControllerFactory and hands it to StartStatusEffect, whose routine builds the
 * controller, passes it to AddStatusEffect and carries out the result through DoAction. Calling
 * one of these methods therefore changes nothing yet: the caller must run the returned routine,
 * and a routine that is dropped leaves no effect behind. The caller gets no reference to the new
 * effect. The cancel methods share one factory method and differ in the CancelActionType and the
 * filters they pass.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// Rule changes that last. The effect answers questions as soon as it is built, so it is built only when the routine runs.
public partial class GameController
{
    /// <summary>
    /// The optional limits reach the factory just as given, null included. allowedTargets is
    /// neither read nor copied here, so a deferred query still reflects the game as it is when
    /// something later enumerates it; pass a finished list if the targets must be those of the
    /// moment of the call.
    /// </summary>
    public Routine CreateRepeatPowerStatusEffect(
        BaseController source,
        SpiritController spiritToRepeatPower,
        int? numberOfUses,
        bool payCostToRepeat,
        int? maxPowerCost = null,
        Power? specificPower = null,
        bool powerCardOnly = false,
        IEnumerable<PowerTargetController>? allowedTargets = null,
        bool onlyAllowRepeats = false) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateRepeatPowerStatusEffectController(
            this,
            source,
            spiritToRepeatPower,
            numberOfUses,
            payCostToRepeat,
            maxPowerCost,
            specificPower,
            powerCardOnly,
            allowedTargets,
            onlyAllowRepeats));

    /// <summary>
    /// Not interchangeable with CreateCancelInvaderActionsStatusEffect, despite the similar name:
    /// this one builds a different kind of controller, and it can be limited by land, states and
    /// number of uses, which the other does not accept.
    /// </summary>
    public Routine CreateSkipInvaderActionsStatusEffect(
        BaseController source,
        LandController? landToSkip,
        int? numberOfUses = null,
        IEnumerable<StateType>? statesToSkip = null,
        IEnumerable<TargetType>? targetTypesToAffect = null) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateSkipInvaderActionsStatusEffectController(
            this, source, landToSkip, numberOfUses, statesToSkip, targetTypesToAffect));

    /// <summary>
    /// GainElementOfChoice falls back on this when the player may not choose at once, or was asked
    /// and chose nothing. It passes the same node twice, as the source and as the space whose
    /// element is still open.
    /// </summary>
    public Routine CreateChooseElementsStatusEffect(BaseController source, PresenceTrackNodeController presenceTrackNodeController) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateChooseElementsStatusEffectController(
            this, source, presenceTrackNodeController));

    /// <summary>
    /// newPowerSpeed has three possible values, true, false and null, and goes on unchanged, so
    /// null must not be folded into false on the way.
    /// </summary>
    public Routine CreateModifyPowerSpeedStatusEffect(BaseController source, SpiritController spirit, bool? newPowerSpeed, int? numberOfUses) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateModifyPowerSpeedStatusEffectController(
            this, source, spirit, newPowerSpeed, numberOfUses));

    public Routine CreateReflectionStatusEffect(
        BaseController source,
        PowerController power,
        SpiritController spiritWithPower,
        TriggerTiming beforeOrAfter,
        PowerTargetController powerTarget,
        bool useElements,
        int? numberOfUses = null) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateReflectionStatusEffectController(
            this, source, power, spiritWithPower, beforeOrAfter, powerTarget, useElements, numberOfUses));

    public Routine CreateZezirSimultaneousDamageStatusEffect(BaseController source, LandController? specificLand) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateZezirSimultaneousDamageStatusEffectController(
            this, source, specificLand));

    public Routine CreateSharePresenceStatusEffect(BaseController source, IEnumerable<SpiritController> spirits, bool forPowerOnly) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateSharePresenceStatusEffectController(this, source, spirits, forPowerOnly));

    public Routine CreateForgetPowerStatusEffect(BaseController source, SpiritController spirit, PowerCardController power) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateForgetPowerStatusEffectController(this, source, spirit, power));

    public Routine CreateElementalThresholdStatusEffect(BaseController source, PowerController power) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateElementalThresholdStatusEffectController(this, source, power));

    public Routine CreateModifyRangeStatusEffect(
        BaseController source, IEnumerable<SpiritController> spirits, int rangeModifier, TargetType? targetType = null) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateModifyRangeStatusEffectController(
            this, source, spirits, rangeModifier, targetType));

    public Routine CreateAdjustHealthStatusEffect(
        BaseController source,
        int healthModifier,
        IslandPieceType? pieceType,
        IEnumerable<LandController>? landsToAffect,
        bool perStrife,
        int? minimumHealth,
        bool allInvaders) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateAdjustHealthStatusEffectController(
            this, source, healthModifier, pieceType, landsToAffect, perStrife, minimumHealth, allInvaders));

    /// <summary>
    /// The lists are made inside the lambda, so they are snapshots of the moment the routine runs,
    /// not of the call: a piece type added to the caller's list in between is still included. After
    /// that, changes to the caller's collections no longer reach the effect. pieceTypes must not be
    /// null, because spreading null throws; the other two may be null and stay null instead of
    /// becoming empty lists.
    /// </summary>
    public Routine CreateDefendStatusEffect(
        BaseController source,
        int defendAmount,
        int defendPerPiece,
        IEnumerable<PieceType> pieceTypes,
        IEnumerable<IslandPieceType>? islandPieceTypes,
        IEnumerable<Spirit>? spiritsWithPiecesThatDefend) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateDefendStatusEffectController(
            this, source, defendAmount, defendPerPiece, [.. pieceTypes], islandPieceTypes?.ToList(), spiritsWithPiecesThatDefend?.ToList()));

    /// <summary>
    /// The factory takes the Spirit model here, not its controller. Without a spirit the ?. passes
    /// null on instead of failing.
    /// </summary>
    public Routine CreateIncreaseDamageStatusEffect(
        BaseController source, int increaseAmount, SpiritController? spiritWithIncrease, bool increaseDamageFromPowers) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateIncreaseDamageStatusEffectController(
            this, source, increaseAmount, spiritWithIncrease?.Spirit, increaseDamageFromPowers));

    public Routine CreateChangeRavageTargetStatusEffect(BaseController source, bool changeToAdjacentInvaders, LandController? specificLand) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateChangeRavageTargetStatusEffectController(
            this, source, changeToAdjacentInvaders, specificLand));

    /// <summary>
    /// The caller's own list is handed on without a copy, so changing it before the routine runs
    /// changes what the factory receives.
    /// </summary>
    public Routine CreateModifyExploreSourcesStatusEffect(
        BaseController source, bool addingOrRemovingSources, List<TargetType> targetTypesToAffect) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateModifyExploreSourcesStatusEffectController(
            this, source, addingOrRemovingSources, targetTypesToAffect));

    /// <summary>
    /// The named arguments are needed: the factory's next position after the action type holds
    /// piece types, which exploring does not filter by. What is not named keeps the factory's
    /// default.
    /// </summary>
    public Routine CreateCancelExploreStatusEffect(
        BaseController source, IEnumerable<TargetType>? targetTypesCancelled, int? minimumNumberOfZezir, bool normalActionsOnly) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateCancelActionStatusEffectController(
            this,
            source,
            CancelActionType.Explore,
            targetTypes: targetTypesCancelled,
            minimumNumberOfZezir: minimumNumberOfZezir,
            normalActionsOnly: normalActionsOnly));

    /// <summary>
    /// The build types travel in the same factory parameter that carries the piece types when
    /// damage or destruction is cancelled. The first filters go by position, so their order must
    /// match the factory's.
    /// </summary>
    public Routine CreateCancelBuildStatusEffect(
        BaseController source,
        IEnumerable<IslandPieceType>? buildTypesCancelled,
        IEnumerable<TargetType>? targetTypesCancelled,
        bool zezirOutnumberTownsAndCities,
        LandController? targetLand,
        bool normalActionsOnly) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateCancelActionStatusEffectController(
            this,
            source,
            CancelActionType.Build,
            buildTypesCancelled,
            targetTypesCancelled,
            zezirOutnumberTownsAndCities,
            targetLand: targetLand,
            normalActionsOnly: normalActionsOnly));

    /// <summary>
    /// replacementAction has the same enum type as the action being cancelled. Passing it by name
    /// keeps the two apart, since the compiler would not notice them swapped.
    /// </summary>
    public Routine CreateCancelRavageStatusEffect(
        BaseController source, LandController? targetLand, CancelActionType? replacementAction = null, int? numberOfUses = null) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateCancelActionStatusEffectController(
            this, source, CancelActionType.Ravage, targetLand: targetLand, replacementAction: replacementAction, numberOfUses: numberOfUses));

    public Routine CreateCancelInvaderActionsStatusEffect(
        BaseController source, IEnumerable<TargetType>? targetTypesCancelled, bool normalActionsOnly) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateCancelActionStatusEffectController(
            this, source, CancelActionType.InvaderActions, targetTypes: targetTypesCancelled, normalActionsOnly: normalActionsOnly));

    /// <summary>
    /// damageFromRavage is passed only here; the other cancel methods leave it at the factory's
    /// default.
    /// </summary>
    public Routine CreateCancelDamageStatusEffect(
        BaseController source, IEnumerable<IslandPieceType>? pieceTypes, LandController? targetLand, bool damageFromRavage) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateCancelActionStatusEffectController(
            this, source, CancelActionType.DamageToPiece, pieceTypes, targetLand: targetLand, damageFromRavage: damageFromRavage));

    public Routine CreateCancelDestroyStatusEffect(BaseController source, IEnumerable<IslandPieceType>? pieceTypes, LandController? targetLand) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateCancelActionStatusEffectController(
            this, source, CancelActionType.DestroyPiece, pieceTypes, targetLand: targetLand));

    public Routine CreateCancelAddBlightStatusEffect(BaseController source, LandController? targetLand) =>
        StartStatusEffect(source, () => StatusEffectControllerFactory.CreateCancelActionStatusEffectController(
            this, source, CancelActionType.AddBlight, targetLand: targetLand));

    /// <summary>
    /// The yield makes this an iterator, so a call only stores source and create, and the body
    /// waits until the routine is first advanced. Turned into a plain method that returns the
    /// routine directly, it would call create at once, and an effect waiting in a queue would
    /// already be answering.
    /// </summary>
    private Routine StartStatusEffect(BaseController source, Func<StatusEffectController> create)
    {
        // create runs first, as an argument, so the controller is complete before AddStatusEffect
        // sees it; if building it throws, nothing is added.
        yield return Run(DoAction(AddStatusEffect(source, create())));
    }
}
