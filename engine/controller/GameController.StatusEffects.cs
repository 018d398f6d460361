/*
 * Declares the factories for lasting effects: repeated powers, skipped or cancelled invader
 * actions, changes to speed, range, health, defence and damage. Each one requires a source and
 * returns a Routine, not the effect, so a caller passes the routine on and gets no direct
 * reference to what it makes. Filters such as lands, piece types and target types are mostly
 * nullable, and an empty collection is a different argument from null. numberOfUses is nullable as
 * well, so keep null apart from 0.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public partial class GameController
{
    /// <summary>
    /// numberOfUses has no default here, so each caller must decide on it, if only by passing null.
    /// specificPower is a model Power, whereas most methods here take a PowerController.
    /// </summary>
    public Routine CreateRepeatPowerStatusEffect(BaseController source, SpiritController spiritToRepeatPower, int? numberOfUses, bool payCostToRepeat, int? maxPowerCost = null, Power? specificPower = null, bool powerCardOnly = false, IEnumerable<PowerTargetController>? allowedTargets = null, bool onlyAllowRepeats = false) => throw new NotImplementedException();
    /// <summary>
    /// States and target types are separate filters, and the land may be left null as well.
    /// </summary>
    public Routine CreateSkipInvaderActionsStatusEffect(BaseController source, LandController? landToSkip, int? numberOfUses = null, IEnumerable<StateType>? statesToSkip = null, IEnumerable<TargetType>? targetTypesToAffect = null) => throw new NotImplementedException();
    public Routine CreateChooseElementsStatusEffect(BaseController source, PresenceTrackNodeController presenceTrackNodeController) => throw new NotImplementedException();
    /// <summary>
    /// newPowerSpeed is nullable like the result of AskForPowerSpeed, so null is a third value
    /// beside the two speeds.
    /// </summary>
    public Routine CreateModifyPowerSpeedStatusEffect(BaseController source, SpiritController spirit, bool? newPowerSpeed, int? numberOfUses) => throw new NotImplementedException();
    /// <summary>
    /// beforeOrAfter uses TriggerTiming, the same type by which an ITrigger states when it reacts.
    /// </summary>
    public Routine CreateReflectionStatusEffect(BaseController source, PowerController power, SpiritController spiritWithPower, TriggerTiming beforeOrAfter, PowerTargetController powerTarget, bool useElements, int? numberOfUses = null) => throw new NotImplementedException();
    public Routine CreateZezirSimultaneousDamageStatusEffect(BaseController source, LandController? specificLand) => throw new NotImplementedException();
    public Routine CreateSharePresenceStatusEffect(BaseController source, IEnumerable<SpiritController> spirits, bool forPowerOnly) => throw new NotImplementedException();
    public Routine CreateForgetPowerStatusEffect(BaseController source, SpiritController spirit, PowerCardController power) => throw new NotImplementedException();
    public Routine CreateElementalThresholdStatusEffect(BaseController source, PowerController power) => throw new NotImplementedException();
    /// <summary>
    /// The modifier is a signed int, so the type accepts reductions as well as increases.
    /// </summary>
    public Routine CreateModifyRangeStatusEffect(BaseController source, IEnumerable<SpiritController> spirits, int rangeModifier, TargetType? targetType = null) => throw new NotImplementedException();
    /// <summary>
    /// minimumHealth is nullable, which keeps having no floor apart from a floor of 0.
    /// </summary>
    public Routine CreateAdjustHealthStatusEffect(BaseController source, int healthModifier, IslandPieceType? pieceType, IEnumerable<LandController>? landsToAffect, bool perStrife, int? minimumHealth, bool allInvaders) => throw new NotImplementedException();
    /// <summary>
    /// defendAmount and defendPerPiece are neighbouring ints, so swapped arguments still compile;
    /// name them at the call. pieceTypes is required while islandPieceTypes may be null, and the
    /// spirits are model objects, not controllers.
    /// </summary>
    public Routine CreateDefendStatusEffect(BaseController source, int defendAmount, int defendPerPiece, IEnumerable<PieceType> pieceTypes, IEnumerable<IslandPieceType>? islandPieceTypes, IEnumerable<Spirit>? spiritsWithPiecesThatDefend) => throw new NotImplementedException();
    public Routine CreateIncreaseDamageStatusEffect(BaseController source, int increaseAmount, SpiritController? spiritWithIncrease, bool increaseDamageFromPowers) => throw new NotImplementedException();
    public Routine CreateChangeRavageTargetStatusEffect(BaseController source, bool changeToAdjacentInvaders, LandController? specificLand) => throw new NotImplementedException();
    /// <summary>
    /// The target types are a required List here, where the cancelling effects accept null.
    /// </summary>
    public Routine CreateModifyExploreSourcesStatusEffect(BaseController source, bool addingOrRemovingSources, List<TargetType> targetTypesToAffect) => throw new NotImplementedException();
    public Routine CreateCancelExploreStatusEffect(BaseController source, IEnumerable<TargetType>? targetTypesCancelled, int? minimumNumberOfZezir, bool normalActionsOnly) => throw new NotImplementedException();
    /// <summary>
    /// Each of the filters, targetLand included, can be null, whereas the two bools must be stated.
    /// </summary>
    public Routine CreateCancelBuildStatusEffect(BaseController source, IEnumerable<IslandPieceType>? buildTypesCancelled, IEnumerable<TargetType>? targetTypesCancelled, bool zezirOutnumberTownsAndCities, LandController? targetLand, bool normalActionsOnly) => throw new NotImplementedException();
    /// <summary>
    /// The replacement is a CancelActionType and is null unless given.
    /// </summary>
    public Routine CreateCancelRavageStatusEffect(BaseController source, LandController? targetLand, CancelActionType? replacementAction = null, int? numberOfUses = null) => throw new NotImplementedException();
    public Routine CreateCancelInvaderActionsStatusEffect(BaseController source, IEnumerable<TargetType>? targetTypesCancelled, bool normalActionsOnly) => throw new NotImplementedException();
    /// <summary>
    /// damageFromRavage sets this apart from the destroy version below, which takes the same pieces
    /// and land but no such flag.
    /// </summary>
    public Routine CreateCancelDamageStatusEffect(BaseController source, IEnumerable<IslandPieceType>? pieceTypes, LandController? targetLand, bool damageFromRavage) => throw new NotImplementedException();
    public Routine CreateCancelDestroyStatusEffect(BaseController source, IEnumerable<IslandPieceType>? pieceTypes, LandController? targetLand) => throw new NotImplementedException();
    public Routine CreateCancelAddBlightStatusEffect(BaseController source, LandController? targetLand) => throw new NotImplementedException();
}
