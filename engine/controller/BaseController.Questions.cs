/*
 * Declares the points where one rule object can influence another's outcome. Each question is a
 * virtual method whose default answer is null, so a derived controller overrides just those it has
 * an opinion on and puts itself on the matching list with AddToAskList. Answers are nullable so
 * that false, zero or an empty list can be told apart from having nothing to say. Two members are
 * not questions: one may change a prompt, the other is a routine that goes with the question about
 * replacing the ending.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

// The questions that rules ask one another. Whoever changes a rule answers the matching one and registers for it; no answer means no opinion.
public abstract partial class BaseController
{
    /// <summary>Not a question: the controller may change the prompt.</summary>
    public virtual void AskIfModifiesUsePowerActivation(UsePowerActivation activation)
    {
    }

    /// <summary>
    /// Three answers are possible: true and false are both opinions, null is none. An override
    /// should return null for powers it has nothing to do with, not false.
    /// </summary>
    public virtual bool? AskIfPowerMeetsElementalThreshold(PowerController power) => null;

    public virtual StateController? AskForNextStateController(StateController? fromStateController, StateController? toStateController) => null;

    /// <summary>
    /// An adjustment is a difference, not a new total. Zero is an answer too, but null is the way
    /// to stay out of it.
    /// </summary>
    public virtual int? AskForBlightCardBlightedIslandNumberPerPlayerAdjustment(BlightCardController blightCard) => null;

    public virtual int? AskForDefenseValueAdjustment(LandController land) => null;

    public virtual int? AskForDamageAmountAdjustment(DamageSourceController damageSource) => null;

    public virtual int? AskForEnergyCostAdjustment(BaseController? source, PowerCardController powerCardController) => null;

    /// <summary>
    /// The flag tells an override whether the question is asked for power targeting, so it can
    /// answer differently there than elsewhere.
    /// </summary>
    public virtual bool? AskIfContainsSacredSite(SpiritController spirit, LandController land, bool forPowerTargeting) => null;

    /// <summary>True is fast.</summary>
    public virtual bool? AskForPowerSpeed(BaseController? source, PowerController power) => null;

    public virtual LandType? AskForLandType(LandController land) => null;

    public virtual int? AskForSpiritEnergyPerTurnAdjustment() => null;

    public virtual int? AskForSpiritCardPlaysPerTurnAdjustment() => null;

    public virtual bool? AskIfLandIsInPlay(BaseController? source, LandController land) => null;

    public virtual bool? AskIfShouldBuildInLand(LandController land) => null;

    public virtual bool? AskIfSpiritOwnsPresence(SpiritController spirit, PresenceController presence, bool forPowerTargeting) => null;

    public virtual int? AskPowerRange(BaseController? source, PowerController power) => null;

    public virtual bool? AskIfZezirDealSimultaneousDamage(LandController land) => null;

    /// <summary>No keeps the ravages for the player.</summary>
    public virtual bool? AskIfPreventsAutoRavage(List<LandController> landsToRavage) => null;

    public virtual bool? AskIfCanLoseFromRavage(List<LandController> landsToRavage, bool ignoreInvaderDamage) => null;

    public virtual bool? AskIfCanWinFromRavage(List<LandController> landsToRavage, bool ignoreInvaderDamage) => null;

    public virtual bool? AskIfLandCanBeRavaged(LandController landController) => null;

    /// <summary>
    /// The locations may be null. The strife counts let an answer that depends on strife, such as 1
    /// health less per strife, take a change in strife into account.
    /// </summary>
    public virtual int? AskForIslandPieceHealthAdjustment(
        IslandPieceController piece, LocationController? origin, LocationController? destination, int strifeAdded, int strifeRemove) => null;

    public virtual bool? AskIfLandCanBeBlighted(LandController landController) => null;

    /// <summary>
    /// A controller that answers yes here should also override PerformReplacementEnding, as the
    /// default routine does nothing.
    /// </summary>
    public virtual bool? AskIfShouldReplaceEnding(EndingResult endingResult) => null;

    public virtual Routine PerformReplacementEnding()
    {
        // The yield makes this method an iterator, so even the empty default needs one. Null
        // stands where a handle to wait for would otherwise be.
        yield return null;
    }

    public virtual bool? AskIfDamageShouldBePretend(BaseController? source, List<DamageSourceController> damageSources, bool setDamageInstead) => null;

    public virtual int? AskForDamageIncrease(BaseController? source, List<DamageSourceController> damageSources) => null;

    public virtual bool? AskIfLandCanBeTargetedByPower(
        BaseController? source, PowerController power, LandController sourceLand, LandController targetLand) => null;

    /// <summary>
    /// Belongs with GetChangedRavageTargets: this gives the yes or no, that one the targets.
    /// Override both together, or a yes comes with a null list.
    /// </summary>
    public virtual bool? AskIfRavageTargetShouldBeChanged(LandController land) => null;

    public virtual List<DamageTargetController>? GetChangedRavageTargets(LandController land) => null;

    /// <summary>
    /// Adding and removing explore sources are separate questions, so a rule that swaps one source
    /// for another has to answer both.
    /// </summary>
    public virtual List<LandController>? AskForExploreSourcesToAdd(BaseController? source) => null;

    public virtual List<LandController>? AskForExploreSourcesToRemove(BaseController? source) => null;
}
