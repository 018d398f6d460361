/*
 * Declares the requests for player choices and the helpers that read the answers. The signatures
 * pair up through storedResults: a caller creates a typed list, hands it to an Activate method,
 * and later gives the same list to the matching DidSelect or GetSelected helper. Gather, push and
 * presence moves follow the same pattern with their own result types. Every body throws
 * NotImplementedException at the call, before a Routine exists and before any list is touched.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public partial class GameController
{
    /// <summary>
    /// Both response and associatedAmount may return null, and a null amount is distinct from an
    /// amount of 0. storedResults has no default, so a caller that doesn't need the answer must
    /// still write null.
    /// </summary>
    public Routine ActivateSelectLocation(BaseController? source, IEnumerable<SpiritController>? decisionMakers, IEnumerable<LocationController> locationChoices, SelectLocationReason reason, List<SelectLocationActivation>? storedResults, Func<SelectLocationActivation, Routine?>? response = null, bool isOptional = false, IEnumerable<PieceController>? associatedPieces = null, Func<LocationController, int?>? associatedAmount = null, bool skipToAutoResolve = false, string instanceIdentifierSuffix = "") => throw new NotImplementedException();
    /// <summary>
    /// The order is isOptional, then amount, so a lone trailing number will not bind to amount;
    /// pass it by name.
    /// </summary>
    public Routine ActivateSelectCard(BaseController? source, IEnumerable<SpiritController>? decisionMakers, IEnumerable<CardController> cardChoices, SelectCardReason reason, List<SelectCardActivation>? storedResults, bool isOptional = false, int? amount = null) => throw new NotImplementedException();
    public Routine ActivateSelectPiece(BaseController? source, IEnumerable<SpiritController>? decisionMakers, IEnumerable<PieceController> pieceChoices, SelectPieceReason reason, List<SelectPieceActivation>? storedResults, bool isOptional = false) => throw new NotImplementedException();
    /// <summary>
    /// Results are SelectPiecesActivation, not SelectPieceActivation, so DidSelectPiece and
    /// GetSelectedPiece cannot read this list. Optionality has no flag here; the nullable minimum
    /// and maximum are the only bounds, and nothing in the types keeps the minimum below the
    /// maximum.
    /// </summary>
    public Routine ActivateSelectPieces(BaseController? source, IEnumerable<SpiritController>? decisionMakers, IEnumerable<PieceController> pieceChoices, SelectPieceReason reason, List<SelectPiecesActivation>? storedResults, int? minNumberOfPieces, int? maxNumberOfPieces) => throw new NotImplementedException();
    public Routine ActivateSelectSpirit(BaseController? source, IEnumerable<SpiritController>? decisionMakers, IEnumerable<SpiritController> spiritChoices, SelectSpiritReason reason, List<SelectSpiritActivation>? storedResults, bool isOptional = false, IEnumerable<PieceController>? associatedPieces = null, Func<SpiritController, int?>? associatedAmount = null) => throw new NotImplementedException();
    /// <summary>
    /// Unlike its siblings this takes a single nullable spirit and no storedResults list, so a
    /// caller gets nothing back except the Routine.
    /// </summary>
    public Routine ActivateSelectEffect(BaseController? source, SpiritController? spirit, List<Effect> effects, bool isOptional = false) => throw new NotImplementedException();
    /// <summary>
    /// The fourth argument separates the two gather overloads: a lambda selects this one, a piece
    /// list the other. That matters when the second argument is null, since null alone fits both
    /// parameter types.
    /// </summary>
    public Routine ActivateGather(BaseController? source, SpiritController? spiritGathering, LandController landToGatherInto, Func<PieceController, bool> pieceCriteria, int? minNumberToGather, int? maxNumberToGather, List<GatherPiecesActivation>? storedResults = null) => throw new NotImplementedException();
    /// <summary>
    /// IReadOnlyList is covariant, so a List of a class derived from PieceController can be passed
    /// directly without copying it into a new list.
    /// </summary>
    public Routine ActivateGather(BaseController? source, IEnumerable<SpiritController>? decisionMakers, LandController landToGatherInto, IReadOnlyList<PieceController> piecesThatCanBeGathered, int? minNumberToGather, int? maxNumberToGather, List<GatherPiecesActivation>? storedResults = null) => throw new NotImplementedException();
    /// <summary>
    /// Two filters apply to different things: pieceCriteria tests pieces, while pushToLandCriteria
    /// tests lands and may be null. As with gathering, passing a lambda fourth picks this overload.
    /// </summary>
    public Routine ActivatePush(BaseController? source, SpiritController? spiritPushing, LandController landToPushFrom, Func<PieceController, bool> pieceCriteria, int? minNumberToPush, int? maxNumberToPush, List<PushPiecesActivation>? storedResults = null, Func<LandController, bool>? pushToLandCriteria = null, IEnumerable<BaseController>? additionalSources = null) => throw new NotImplementedException();
    /// <summary>
    /// Takes the candidate pieces as a ready-made list instead of a predicate, but keeps
    /// pushToLandCriteria as a predicate over lands.
    /// </summary>
    public Routine ActivatePush(BaseController? source, IEnumerable<SpiritController>? decisionMakers, LandController landToPushFrom, IReadOnlyList<PieceController> piecesThatCanBePushed, int? minNumberToPush, int? maxNumberToPush, List<PushPiecesActivation>? storedResults = null, Func<LandController, bool>? pushToLandCriteria = null, IEnumerable<BaseController>? additionalSources = null) => throw new NotImplementedException();
    /// <summary>
    /// A null third argument can only mean a null range in a call with three arguments, because the
    /// other overload requires a fourth.
    /// </summary>
    public Routine ActivateMovePresence(BaseController? source, SpiritController spirit, int? range, Func<LandController, bool>? landCriteria = null, List<MovePresenceActivation>? storedResults = null) => throw new NotImplementedException();
    /// <summary>
    /// Takes a fixed land rather than a range, and has no storedResults. ignoreLandTypeRestrictions
    /// has no default, so each caller must decide it.
    /// </summary>
    public Routine ActivateMovePresence(BaseController? source, SpiritController spirit, LandController targetLand, bool ignoreLandTypeRestrictions) => throw new NotImplementedException();
    /// <summary>
    /// Returns void, so there is no Routine for the caller to run or wait on; storedResults is the
    /// only channel for a result.
    /// </summary>
    public void ActivateContinue(BaseController? source, bool evenIfExists, ContinueReason continueReason, List<ContinueActivation>? storedResults = null, IEnumerable<SpiritController>? decisionMakers = null) => throw new NotImplementedException();
    /// <summary>
    /// The index defaults to 0, the first entry of the list; pass another index when several
    /// selections share one list.
    /// </summary>
    public bool DidSelectCard(List<SelectCardActivation> storedResults, int index = 0) => throw new NotImplementedException();
    /// <summary>
    /// The result stays nullable even after DidSelectCard returned true, because no annotation
    /// links the two; the compiler will still expect a null check.
    /// </summary>
    public CardController? GetSelectedCard(List<SelectCardActivation> storedResults, int index = 0) => throw new NotImplementedException();
    public bool DidSelectPiece(List<SelectPieceActivation> storedResults, int index = 0) => throw new NotImplementedException();
    public PieceController? GetSelectedPiece(List<SelectPieceActivation> storedResults, int index = 0) => throw new NotImplementedException();
    public bool DidSelectLocation(List<SelectLocationActivation> storedResults, int index = 0) => throw new NotImplementedException();
    public LocationController? GetSelectedLocation(List<SelectLocationActivation> storedResults, int index = 0) => throw new NotImplementedException();
    public bool DidSelectSpirit(List<SelectSpiritActivation> storedResults, int index = 0) => throw new NotImplementedException();
    public SpiritController? GetSelectedSpirit(List<SelectSpiritActivation> storedResults, int index = 0) => throw new NotImplementedException();
    /// <summary>
    /// Reads the same List&lt;SelectLocationActivation&gt; as DidSelectLocation, so a choice of
    /// land is requested through ActivateSelectLocation, and only the reading side differs.
    /// </summary>
    public bool DidSelectLand(List<SelectLocationActivation> storedResults, int index = 0) => throw new NotImplementedException();
    /// <summary>
    /// Returns LandController? where GetSelectedLocation returns LocationController?, sparing
    /// callers a cast when they need land members.
    /// </summary>
    public LandController? GetSelectedLand(List<SelectLocationActivation> storedResults, int index = 0) => throw new NotImplementedException();
}
