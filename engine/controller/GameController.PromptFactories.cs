/*
 * Declares the factory methods that give callers prompt objects: choices of locations, cards,
 * pieces, growth groups or elements, power cards to play or unplay, and pieces to gather, push or
 * move. The usual parameter order is the source, then who decides, then what is on offer, and in
 * many cases a response delegate that receives the activation and may return a Routine. What comes
 * back is the activation itself or a list of activations, which Activate and ActivateExclusive
 * take as arguments. Amounts, ranges and criteria are often nullable, so null must not be folded
 * into zero or false when a call is passed on.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public partial class GameController
{
    /// <summary>
    /// The response and the Routine it returns are both nullable, so a caller may pass no response
    /// or one that yields nothing to run. associatedAmount returns int?, which keeps a location
    /// without an amount apart from one whose amount is 0. The two optional bools are best passed
    /// by name.
    /// </summary>
    public SelectLocationActivation CreateSelectLocationActivation(BaseController? source, IEnumerable<SpiritController>? decisionMakers, IEnumerable<LocationController> locationChoices, SelectLocationReason reason, Func<SelectLocationActivation, Routine?>? response, bool isOptional = false, IEnumerable<PieceController>? associatedPieces = null, Func<LocationController, int?>? associatedAmount = null, bool skipToAutoResolve = false, string instanceIdentifierSuffix = "") => throw new NotImplementedException();
    /// <summary>
    /// The response is required here, unlike for locations and pieces, though it may still return
    /// null.
    /// </summary>
    public SelectCardActivation CreateSelectCardActivation(BaseController? source, IEnumerable<SpiritController>? decisionMakers, IEnumerable<CardController> cardChoices, SelectCardReason reason, int? amount, Func<SelectCardActivation, Routine?> response) => throw new NotImplementedException();
    public SelectPieceActivation CreateSelectPieceActivation(BaseController? source, SpiritController? spirit, IEnumerable<PieceController> pieceChoices, SelectPieceReason reason, bool isOptional, Func<SelectPieceActivation, Routine?>? response) => throw new NotImplementedException();
    /// <summary>
    /// No list of choices is passed: the spirit and the optional presenceCriteria are what narrow
    /// the presence on offer.
    /// </summary>
    public SelectPieceActivation CreateSelectPresenceActivation(BaseController? source, SpiritController spirit, SelectPieceReason reason, Func<SelectPieceActivation, Routine?>? response, Func<PresenceController, bool>? presenceCriteria, bool isOptional) => throw new NotImplementedException();
    /// <summary>
    /// The result can be null, so check it before putting it in a list for Activate.
    /// </summary>
    public SelectGrowthGroupActivation? CreateSelectGrowthGroupActivation(BaseController? source, SpiritController spirit, Func<SelectGrowthGroupActivation, Routine?> response) => throw new NotImplementedException();
    public ChooseElementsActivation CreateChooseElementsActivation(BaseController? source, SpiritController spirit, int? numberOfElementsToChoose, bool isOptional, bool allowRepeatElements, IEnumerable<ElementType>? allowedElements, bool persistent) => throw new NotImplementedException();
    public ContinueActivation CreateContinueActivation(BaseController? source, ContinueReason reason) => throw new NotImplementedException();
    public ScenarioActivation CreateScenarioActivation() => throw new NotImplementedException();
    public SpecialRuleActivation CreateSpecialRuleActivation(SpiritController spiritWithRule, string specialRuleIdentifier) => throw new NotImplementedException();
    public PlayPowerCardActivation CreatePlayPowerCardActivation(BaseController? source, SpiritController spirit, PowerCardController powerCardController) => throw new NotImplementedException();
    public UnplayPowerCardActivation CreateUnplayPowerCardActivation(BaseController? source, SpiritController spirit, PowerCardController powerCardController) => throw new NotImplementedException();
    public UsePowerActivation CreateUsePowerActivation(BaseController? source, PowerController powerController, bool payCostToRepeat = false) => throw new NotImplementedException();
    /// <summary>
    /// The argument's declared type picks between this overload and the one for PowerController, so
    /// a cast at the call can change which of them is used.
    /// </summary>
    public UsePowerActivation CreateUsePowerActivation(BaseController? source, PowerCardController powerCardController, bool payCostToRepeat = false) => throw new NotImplementedException();
    public List<UsePowerActivation> CreateUsePowerActivations(BaseController? source, IEnumerable<PowerController> powers) => throw new NotImplementedException();
    /// <summary>
    /// This overload describes the destination by range and landCriteria; the next one names a
    /// single targetLand, and only that one may return null.
    /// </summary>
    public MovePresenceActivation CreateMovePresenceActivation(BaseController? source, SpiritController spirit, int? range, Func<LandController, bool>? landCriteria, bool isGrowthIcon, bool ignoreLandTypeRestrictions, Func<PresenceController, bool>? presenceCriteria, bool isOptional, bool allowRepositioning) => throw new NotImplementedException();
    public MovePresenceActivation? CreateMovePresenceActivation(BaseController? source, SpiritController spirit, LandController targetLand, bool ignoreLandTypeRestrictions, bool isOptional) => throw new NotImplementedException();
    /// <summary>
    /// The minimum and maximum are nullable separately, so a caller can give 0 and 3, or 2 and no
    /// maximum.
    /// </summary>
    public GatherPiecesActivation CreateGatherPiecesActivation(BaseController? source, IEnumerable<SpiritController>? decisionMakers, LandController landToGatherInto, int? minNumberToGather, int? maxNumberToGather, Func<PieceController, bool>? gatherCriteria, List<PieceController>? piecesThatCanBeGathered) => throw new NotImplementedException();
    /// <summary>
    /// Two separate tests apply here: pushCriteria looks at pieces, pushToLandCriteria at lands.
    /// </summary>
    public PushPiecesActivation CreatePushPiecesActivation(BaseController? source, IEnumerable<SpiritController>? decisionMakers, LandController landToPushFrom, int? minNumberToPush, int? maxNumberToPush, Func<PieceController, bool>? pushCriteria, Func<LandController, bool>? pushToLandCriteria, IEnumerable<BaseController>? additionalSources) => throw new NotImplementedException();
    /// <summary>
    /// The criterion is a function that returns a function: it takes a spirit and gives back the
    /// test for locations, as in spirit =&gt; location =&gt; test. That lets the test differ from
    /// one spirit to the next within a single call.
    /// </summary>
    public List<SelectLocationActivation> CreateSelectLocationActivationPerPlayer(BaseController? source, Func<SpiritController, Func<LocationController, bool>> locationBasedOnSpiritCriteria, SelectLocationReason reason, Func<SelectLocationActivation, Routine?> response) => throw new NotImplementedException();
}
