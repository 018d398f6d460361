/*
 * Turns status effects into running controllers. New effects go through a typed method that takes
 * live objects, and a loaded record goes through one switch on its type. Both ways end in the same
 * private step, which lets the finished controller add its triggers before anyone else gets hold
 * of it. No state is kept here, and nothing is registered with the game or carried out: a first
 * change such as that of AdjustHealthStatusEffectController.PerformOnCreation is left to the
 * caller. A new kind of effect needs an arm in the switch as well as a method of its own, or its
 * records lose their rules on loading.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Makes the rules of status effects: of new ones, and of the records that a loaded game brings along.</summary>
public static class StatusEffectControllerFactory
{
    /// <summary>For a loaded record. Records of unknown kinds stay in the game without rules.</summary>
    public static StatusEffectController? CreateStatusEffectController(GameController gameController, StatusEffect? effect)
    {
        // The runtime type of the record picks the controller, and each arm hands over the record
        // itself, so the controller goes on with the saved values instead of building new ones. A
        // null effect matches no type pattern and ends in the last arm, just like a kind that has
        // no arm.
        StatusEffectController? controller = effect switch
        {
            RepeatPowerStatusEffect record => new RepeatPowerStatusEffectController(gameController, record),
            SkipInvaderActionsStatusEffect record => new SkipInvaderActionsStatusEffectController(gameController, record),
            CancelActionStatusEffect record => new CancelActionStatusEffectController(gameController, record),
            ModifyPowerSpeedStatusEffect record => new ModifyPowerSpeedStatusEffectController(gameController, record),
            ReflectionStatusEffect record => new ReflectionStatusEffectController(gameController, record),
            ZezirSimultaneousDamageStatusEffect record => new ZezirSimultaneousDamageStatusEffectController(gameController, record),
            DefendStatusEffect record => new DefendStatusEffectController(gameController, record),
            SharePresenceStatusEffect record => new SharePresenceStatusEffectController(gameController, record),
            ModifyRangeStatusEffect record => new ModifyRangeStatusEffectController(gameController, record),
            AdjustHealthStatusEffect record => new AdjustHealthStatusEffectController(gameController, record),
            ChooseElementsStatusEffect record => new ChooseElementsStatusEffectController(gameController, record),
            IncreaseDamageStatusEffect record => new IncreaseDamageStatusEffectController(gameController, record),
            ElementalThresholdStatusEffect record => new ElementalThresholdStatusEffectController(gameController, record),
            ForgetPowerStatusEffect record => new ForgetPowerStatusEffectController(gameController, record),
            ChangeRavageTargetStatusEffect record => new ChangeRavageTargetStatusEffectController(gameController, record),
            ModifyExploreSourcesStatusEffect record => new ModifyExploreSourcesStatusEffectController(gameController, record),
            _ => null,
        };

        // The static type is only the base class here, but AddTriggers is virtual, so the override
        // of the actual kind still runs: a loaded CancelActionStatusEffect gets the same triggers
        // as a new one.
        if (controller != null)
            return Ready(controller);

        // Reached for null as well as for an unlisted kind, and a null effect leaves its place in
        // the message empty. Nothing is thrown, so one such record doesn't stop the caller, who
        // has to expect null.
        Log.Warning($"{nameof(StatusEffectControllerFactory)}.{nameof(CreateStatusEffectController)} could not create {nameof(StatusEffectController)} for {effect}.");
        return null;
    }

    /// <summary>
    /// The spirit and the targets come as controllers, but specificPower is the model Power, unlike
    /// the PowerController that CreateReflectionStatusEffectController takes. The limits that may
    /// be null are handed on as they are, without a check or a substitute value.
    /// </summary>
    public static RepeatPowerStatusEffectController CreateRepeatPowerStatusEffectController(
        GameController gameController,
        BaseController sourceController,
        SpiritController spiritToRepeatPower,
        int? numberOfUses,
        bool payCostToRepeat,
        int? maxPowerCost,
        Power? specificPower,
        bool powerCardOnly,
        IEnumerable<PowerTargetController>? allowedTargets,
        bool onlyAllowRepeats) =>
        Ready(new RepeatPowerStatusEffectController(
            gameController,
            sourceController,
            spiritToRepeatPower,
            numberOfUses,
            payCostToRepeat,
            maxPowerCost,
            specificPower,
            powerCardOnly,
            allowedTargets,
            onlyAllowRepeats));

    /// <summary>
    /// Four of the arguments may be null but have no default, so a caller has to write out each one
    /// that it leaves open.
    /// </summary>
    public static SkipInvaderActionsStatusEffectController CreateSkipInvaderActionsStatusEffectController(
        GameController gameController,
        BaseController sourceController,
        LandController? landToSkip,
        int? numberOfUses,
        IEnumerable<StateType>? statesToSkip,
        IEnumerable<TargetType>? targetTypesToAffect) =>
        Ready(new SkipInvaderActionsStatusEffectController(gameController, sourceController, landToSkip, numberOfUses, statesToSkip, targetTypesToAffect));

    public static ChooseElementsStatusEffectController CreateChooseElementsStatusEffectController(
        GameController gameController, BaseController sourceController, PresenceTrackNodeController node) =>
        Ready(new ChooseElementsStatusEffectController(gameController, sourceController, node));

    /// <summary>
    /// With nothing but a type, the effect holds in all lands, since each condition left at its
    /// default passes: Build alone stops towns and cities everywhere, and islandPieceTypes with
    /// Town narrows that to towns. DamageToPiece and DestroyPiece can't do without
    /// islandPieceTypes; given null, they log an error and get no trigger. A replacementAction
    /// works only as Build and together with a targetLand, and damageFromRavage is read for
    /// DamageToPiece alone. Named arguments keep the optional flags and numbers apart.
    /// </summary>
    public static CancelActionStatusEffectController CreateCancelActionStatusEffectController(
        GameController gameController,
        BaseController sourceController,
        CancelActionType cancelActionType,
        IEnumerable<IslandPieceType>? islandPieceTypes = null,
        IEnumerable<TargetType>? targetTypes = null,
        bool zezirOutnumberTownsAndCities = false,
        int? minimumNumberOfZezir = null,
        LandController? targetLand = null,
        bool damageFromRavage = false,
        CancelActionType? replacementAction = null,
        int? numberOfUses = null,
        bool normalActionsOnly = false) =>
        Ready(new CancelActionStatusEffectController(
            gameController,
            sourceController,
            cancelActionType,
            islandPieceTypes,
            targetTypes,
            zezirOutnumberTownsAndCities,
            minimumNumberOfZezir,
            targetLand,
            damageFromRavage,
            replacementAction,
            numberOfUses,
            normalActionsOnly));

    /// <summary>
    /// newSpeed has three states, and null reaches the controller as null: it isn't turned into
    /// false on the way.
    /// </summary>
    public static ModifyPowerSpeedStatusEffectController CreateModifyPowerSpeedStatusEffectController(
        GameController gameController, BaseController sourceController, SpiritController spirit, bool? newSpeed, int? numberOfUses) =>
        Ready(new ModifyPowerSpeedStatusEffectController(gameController, sourceController, spirit, newSpeed, numberOfUses));

    /// <summary>
    /// power and spiritWithPower are separate arguments, and nothing here checks that they belong
    /// together; the caller has to pass a matching pair.
    /// </summary>
    public static ReflectionStatusEffectController CreateReflectionStatusEffectController(
        GameController gameController,
        BaseController sourceController,
        PowerController power,
        SpiritController spiritWithPower,
        TriggerTiming beforeOrAfter,
        PowerTargetController powerTarget,
        bool useElements,
        int? numberOfUses) =>
        Ready(new ReflectionStatusEffectController(
            gameController, sourceController, power, spiritWithPower, beforeOrAfter, powerTarget, useElements, numberOfUses));

    public static ZezirSimultaneousDamageStatusEffectController CreateZezirSimultaneousDamageStatusEffectController(
        GameController gameController, BaseController sourceController, LandController? specificLand) =>
        Ready(new ZezirSimultaneousDamageStatusEffectController(gameController, sourceController, specificLand));

    /// <summary>
    /// The sequence isn't read here. A lazy query is first run by whoever enumerates it further on,
    /// so it should not depend on state that changes in between.
    /// </summary>
    public static SharePresenceStatusEffectController CreateSharePresenceStatusEffectController(
        GameController gameController, BaseController sourceController, IEnumerable<SpiritController> spiritsToSharePresence, bool forPowerOnly) =>
        Ready(new SharePresenceStatusEffectController(gameController, sourceController, spiritsToSharePresence, forPowerOnly));

    public static ForgetPowerStatusEffectController CreateForgetPowerStatusEffectController(
        GameController gameController, BaseController sourceController, SpiritController spirit, PowerCardController power) =>
        Ready(new ForgetPowerStatusEffectController(gameController, sourceController, spirit, power));

    public static ElementalThresholdStatusEffectController CreateElementalThresholdStatusEffectController(
        GameController gameController, BaseController sourceController, PowerController power) =>
        Ready(new ElementalThresholdStatusEffectController(gameController, sourceController, power));

    public static ModifyRangeStatusEffectController CreateModifyRangeStatusEffectController(
        GameController gameController, BaseController sourceController, IEnumerable<SpiritController> spirits, int rangeModifier, TargetType? targetType) =>
        Ready(new ModifyRangeStatusEffectController(gameController, sourceController, spirits, rangeModifier, targetType));

    /// <summary>
    /// A change needs lands or perStrife: with landsToAffect null and perStrife false no health is
    /// touched. It also needs pieceType or allInvaders, or no piece qualifies. minimumHealth holds
    /// back reductions only; a healthModifier above 0 ignores it. The lands come as controllers,
    /// and the constructor stores their models in the record.
    /// </summary>
    public static AdjustHealthStatusEffectController CreateAdjustHealthStatusEffectController(
        GameController gameController,
        BaseController sourceController,
        int healthModifier,
        IslandPieceType? pieceType,
        IEnumerable<LandController>? landsToAffect,
        bool perStrife,
        int? minimumHealth,
        bool allInvaders) =>
        Ready(new AdjustHealthStatusEffectController(
            gameController, sourceController, healthModifier, pieceType, landsToAffect, perStrife, minimumHealth, allInvaders));

    /// <summary>
    /// defendAmount and defendPerPiece are neighbours of the same type, so the compiler doesn't
    /// notice when they are swapped. The two lists of piece types can't be mixed up that way, as
    /// their element types differ. The spirits are models here, not controllers.
    /// </summary>
    public static DefendStatusEffectController CreateDefendStatusEffectController(
        GameController gameController,
        BaseController sourceController,
        int defendAmount,
        int defendPerPiece,
        List<PieceType> pieceTypes,
        List<IslandPieceType>? islandPieceTypes,
        List<Spirit>? spiritsWithPiecesThatDefend) =>
        Ready(new DefendStatusEffectController(
            gameController, sourceController, defendAmount, defendPerPiece, pieceTypes, islandPieceTypes, spiritsWithPiecesThatDefend));

    /// <summary>
    /// Takes the model Spirit, where most effects on spirits take a SpiritController; a caller that
    /// holds a controller has to pass its model.
    /// </summary>
    public static IncreaseDamageStatusEffectController CreateIncreaseDamageStatusEffectController(
        GameController gameController, BaseController sourceController, int damageIncrease, Spirit? spiritWithIncrease, bool increaseDamageFromPowers) =>
        Ready(new IncreaseDamageStatusEffectController(gameController, sourceController, damageIncrease, spiritWithIncrease, increaseDamageFromPowers));

    public static ChangeRavageTargetStatusEffectController CreateChangeRavageTargetStatusEffectController(
        GameController gameController, BaseController sourceController, bool changeToAdjacentInvaders, LandController? specificLand) =>
        Ready(new ChangeRavageTargetStatusEffectController(gameController, sourceController, changeToAdjacentInvaders, specificLand));

    /// <summary>
    /// The list of target types is required, unlike in CreateCancelActionStatusEffectController,
    /// where null stands for no condition.
    /// </summary>
    public static ModifyExploreSourcesStatusEffectController CreateModifyExploreSourcesStatusEffectController(
        GameController gameController, BaseController sourceController, bool addingOrRemovingSources, List<TargetType> targetTypesToAffect) =>
        Ready(new ModifyExploreSourcesStatusEffectController(gameController, sourceController, addingOrRemovingSources, targetTypesToAffect));

    /// <summary>
    /// Generic so that the typed methods can return the exact controller without a cast; the
    /// constraint is what makes AddTriggers available. A controller made without this step would
    /// exist but not react: a CancelActionStatusEffectController for Explore would let each explore
    /// happen.
    /// </summary>
    private static T Ready<T>(T controller)
        where T : StatusEffectController
    {
        // Has to wait until the constructor is done, because overrides read the record:
        // CancelActionStatusEffectController chooses its trigger by the CancelActionType stored
        // there. It runs once for each controller, and a second call would add the triggers again.
        controller.AddTriggers();
        return controller;
    }
}
