/*
 * Declares the questions that rules put to controllers. AddToAskList files a controller under an
 * AskType, and the generic methods take that AskType with a question delegate and an optional
 * filter on controllers. Many named questions come in pairs: an Ask method whose result may be
 * null, and a Get, Is, Can or Does method with a plain result, such as AskLandType and
 * GetLandType. Code that needs a definite value should use the second kind.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public partial class GameController
{
    public void AddToAskList(AskType askType, BaseController controller) => throw new NotImplementedException();
    public void RemoveFromAskList(AskType askType, BaseController controller) => throw new NotImplementedException();
    /// <summary>
    /// Takes no AskType, so one call covers a controller that was filed under several.
    /// </summary>
    public void RemoveFromAllAskLists(BaseController controller) => throw new NotImplementedException();
    public IReadOnlyList<BaseController> FindControllersInList(AskType askType, Func<BaseController, bool>? criteria = null) => throw new NotImplementedException();
    /// <summary>
    /// The question may return null, but the tuple holds a plain T, so null can't be an answer
    /// while false and 0 can. The struct constraint makes T? a Nullable, so a question that returns
    /// a string does not compile. The whole result is nullable too and must be checked before
    /// Controller or Answer is read.
    /// </summary>
    public (BaseController Controller, T Answer)? AskControllersForFirstAnswer<T>(AskType askType, Func<BaseController, T?> question, Func<BaseController, bool>? criteria = null) where T : struct => throw new NotImplementedException();
    /// <summary>
    /// Each controller is a key and so appears once at most, with a plain T as its value; a null
    /// from the question can't be stored.
    /// </summary>
    public OrderedDictionary<BaseController, T> AskControllersForAllAnswers<T>(AskType askType, Func<BaseController, T?> question, Func<BaseController, bool>? criteria = null) where T : struct => throw new NotImplementedException();
    /// <summary>
    /// The question may give null, but the total is a plain int, so the caller can't tell from 0
    /// whether anything contributed.
    /// </summary>
    public int AskForSum(AskType askType, Func<BaseController, int?> question, Func<BaseController, bool>? criteria = null) => throw new NotImplementedException();
    public int AskForAdjustDefenseValue(LandController? land) => throw new NotImplementedException();
    /// <summary>
    /// With bool?, null is a third outcome beside true and false. Compare with == true or == false,
    /// or supply a default with ??, since the result can't stand alone in an if.
    /// </summary>
    public bool? AskIfLandContainsSacredSiteOfSpirit(LandController? land, SpiritController spirit, bool forPowerTargeting) => throw new NotImplementedException();
    public bool? AskForPowerSpeed(BaseController? source, PowerController? power) => throw new NotImplementedException();
    public LandType? AskLandType(LandController? land) => throw new NotImplementedException();
    public bool? AskIfLandIsInPlay(BaseController? source, LandController land) => throw new NotImplementedException();
    public bool? AskIfLandCanBeRavaged(LandController? land) => throw new NotImplementedException();
    public bool? AskIfLandCanBeBlighted(LandController? land) => throw new NotImplementedException();
    public bool? AskIfSpiritOwnsPresence(SpiritController spirit, PresenceController? presence, bool forPowerTargeting) => throw new NotImplementedException();
    public int? AskModifiedPowerRange(BaseController? source, PowerController? power) => throw new NotImplementedException();
    public bool? AskIfZezirDealSimultaneousDamage(LandController land) => throw new NotImplementedException();
    public bool? AskIfShouldBuildInLand(LandController land) => throw new NotImplementedException();
    /// <summary>
    /// Takes both kinds of change at once, the move and the strife. The two Get methods below split
    /// them: one takes origin and destination, the other the strife counts.
    /// </summary>
    public int? AskForIslandPieceHealthAdjustmentsForMove(IslandPieceController piece, LocationController? origin, LocationController? destination, int strifeAdded, int strifeRemoved) => throw new NotImplementedException();
    public BaseController? AskForControllersWithReplacementEndings(EndingResult endingResult) => throw new NotImplementedException();
    /// <summary>
    /// Gives a plain bool, unlike most of the neighbouring questions, so there is no null to
    /// handle.
    /// </summary>
    public bool AskIfDamageShouldBePretend(BaseController? source, List<DamageSourceController> damageSources, bool setDamageInstead) => throw new NotImplementedException();
    public int? AskForDamageIncrease(BaseController? source, List<DamageSourceController> damageSources) => throw new NotImplementedException();
    public bool? AskIfLandCanBeTargeted(BaseController? source, PowerController power, LandController sourceLand, LandController targetLand) => throw new NotImplementedException();
    public int GetLandDefenseValue(LandController land) => throw new NotImplementedException();
    public bool GetPowerSpeed(BaseController? source, PowerController power) => throw new NotImplementedException();
    public LandType GetLandType(LandController land) => throw new NotImplementedException();
    public bool IsLandInPlay(BaseController? source, LandController land) => throw new NotImplementedException();
    public bool CanLandBeRavaged(LandController land) => throw new NotImplementedException();
    public bool CanLandBeBlighted(LandController land) => throw new NotImplementedException();
    /// <summary>
    /// Both lands are required, as the answer may depend on where the power is used from as well as
    /// on its target.
    /// </summary>
    public bool CanLandBeTargetedByPower(BaseController? source, PowerController power, LandController sourceLand, LandController targetLand) => throw new NotImplementedException();
    public bool DoesSpiritOwnPresence(SpiritController spirit, PresenceController presence, bool forPowerTargeting) => throw new NotImplementedException();
    /// <summary>
    /// Even this Get form can return null, unlike GetPowerSpeed, so callers must handle a power
    /// without a range.
    /// </summary>
    public int? GetPowerRange(BaseController? source, PowerController power, int? powerTextRange = null) => throw new NotImplementedException();
    public int? GetIslandPieceHealthAdjustmentsForMove(IslandPieceController piece, LocationController? origin, LocationController? destination) => throw new NotImplementedException();
    public int? GetIslandPieceHealthAdjustmentsForHandlingTokens(IslandPieceController piece, int strifeAdded, int strifeRemoved) => throw new NotImplementedException();
    /// <summary>
    /// The plain int counterpart of AskForDamageIncrease, which may return null.
    /// </summary>
    public int GetDamageIncrease(BaseController? source, List<DamageSourceController> damageSources) => throw new NotImplementedException();
}
