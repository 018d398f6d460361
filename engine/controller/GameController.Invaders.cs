/*
 * Declares the invaders' explore and build steps and the predictions about ravaging. Most
 * predictions take a land or a list of lands and return plain values rather than a Routine. Each
 * body throws NotImplementedException when called.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public partial class GameController
{
    public Routine Explore(BaseController? source) => throw new NotImplementedException();
    /// <summary>
    /// The lands argument defaults to null, which the signature keeps apart from an empty list; do
    /// not treat the two as interchangeable when calling.
    /// </summary>
    public Routine BuildInLands(BaseController? source, InvaderCardController? invaderCard, List<LandController>? lands = null) => throw new NotImplementedException();
    public List<LandController> GetLandsToExploreFrom(BaseController? source) => throw new NotImplementedException();
    public bool ShouldBuildInLand(LandController land) => throw new NotImplementedException();
    public IEnumerable<LandController> GetLandsFromLastResolvedExploreCard() => throw new NotImplementedException();
    /// <summary>
    /// Both flags are required and adjacent, so swapping them compiles; naming them at the call
    /// avoids a silent mix-up.
    /// </summary>
    public int GetInvaderDamageForLand(LandController land, bool includeDefense, bool damageToZezirOrLand) => throw new NotImplementedException();
    public int GetAmountOfDamageDealtByIslandPiece(IslandPieceController islandPieceController) => throw new NotImplementedException();
    public bool DoZezirDealSimultaneousDamage(LandController land) => throw new NotImplementedException();
    /// <summary>
    /// The int[] carries no names or fixed length in its type. Any change to its layout also
    /// affects IsTerrorWinPossible, which takes a dictionary of such arrays by land.
    /// </summary>
    public int[] GetRavagePreviewForLand(LandController land, bool prioritizeLowestHealth, bool ignoreInvaderDamage) => throw new NotImplementedException();
    /// <summary>
    /// invaderTypes is nullable but has no default, so a caller without a type filter must pass
    /// null explicitly.
    /// </summary>
    public bool CanZezirDestroyAllInvaders(LandController land, List<IslandPieceType>? invaderTypes, bool ignoreInvaderDamage) => throw new NotImplementedException();
    public int GetPossibleFearFromRavage(List<LandController> landsToRavage, bool ignoreInvaderDamage) => throw new NotImplementedException();
    public bool CanRavagesBeAutoResolved(List<LandController> allLandsToRavage, bool ignoreInvaderDamage) => throw new NotImplementedException();
    public List<DamageTargetController> GetRavageTargetsForLand(LandController land) => throw new NotImplementedException();
    public bool HasLandBeenRavagedThisState(LandController land) => throw new NotImplementedException();
    public bool DoAnyStatusEffectsPreventInvaderAction(InvaderAction action, CancelActionType cancelActionType, StateType stateType) => throw new NotImplementedException();
    /// <summary>
    /// Here source is non-null, unlike in Explore and BuildInLands, and the damage split by target
    /// is mandatory.
    /// </summary>
    public Routine ZezirDealDamageInLand(BaseController source, LandController land, OrderedDictionary<DamageTargetController, int> damageDistribution) => throw new NotImplementedException();
}
