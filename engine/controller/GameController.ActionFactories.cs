/*
 * Holds the game's card locations and the calls by which rules ask for game actions. The source
 * usually comes first, so that an action can be traced to its cause. An action returned here is a
 * separate object from its execution: rules hand it to Do in BaseController, which runs it as a
 * routine. A nullable return type means that there may be no action, which Do accepts. Members
 * typed Routine go to Run instead and report through a list the caller supplies, where they have
 * one.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public partial class GameController
{
    /// <summary>
    /// These locations have no initial value here, so they are null until assigned, although their
    /// types say otherwise. Assign them before any rule reads them.
    /// </summary>
    public LocationController MajorPowerDeck { get; set; }
    public LocationController MajorPowerDiscard { get; set; }
    public LocationController MinorPowerDeck { get; set; }
    public LocationController MinorPowerDiscard { get; set; }
    public LocationController FearDeck { get; set; }
    public LocationController FearEarned { get; set; }
    public LocationController FearDiscard { get; set; }
    public IReadOnlyList<LocationController> InvaderCardSlots => throw new NotImplementedException();
    public LocationController ExploreSlot { get; set; }
    public LocationController BuildSlot { get; set; }
    public LocationController RavageSlot { get; set; }
    public LocationController DiscardSlot { get; set; }
    public LocationController OutOfGame { get; set; }
    /// <summary>
    /// The destination may be null, as lookups such as FindLocationController can return null.
    /// MovePiece, by contrast, requires one.
    /// </summary>
    public MoveCardAction MoveCard(BaseController? source, CardController card, LocationController? destination, MoveCardReason reason) => throw new NotImplementedException();
    /// <summary>
    /// There are two ways to name destinations: one location for all cards or one per card. The
    /// single destination has no default, so a caller using the dictionary must still pass null for
    /// it.
    /// </summary>
    public MoveCardsAction MoveCards(BaseController? source, IEnumerable<CardController> cards, LocationController? singleDestination, Dictionary<CardController, LocationController>? destinations = null) => throw new NotImplementedException();
    public FlipCardAction FlipCard(BaseController? source, CardController card) => throw new NotImplementedException();
    public FlipCardStackAction FlipStack(BaseController? source, LocationController stackToFlip) => throw new NotImplementedException();
    /// <summary>
    /// The result may be null, so check it before reading anything from the action. Passing it
    /// straight to Do needs no check.
    /// </summary>
    public RevealCardsAction? RevealCards(BaseController? source, SpiritController spirit, IEnumerable<CardController> cards) => throw new NotImplementedException();
    public ForgetPowerCardAction ForgetPowerCard(BaseController? source, PowerCardController powerCard) => throw new NotImplementedException();
    public DiscardCardsAction DiscardCards(BaseController? source, IEnumerable<CardController> cards) => throw new NotImplementedException();
    public ResolveFearCardAction ResolveFearCard(BaseController? source, FearCardController fearCard) => throw new NotImplementedException();
    public ResolveBlightCardEffectAction ResolveBlightCardEffect(BaseController? source) => throw new NotImplementedException();
    public SetTerrorLevelCardAction SetTerrorLevelCard(BaseController? source, TerrorLevelCardController terrorLevelCard) => throw new NotImplementedException();
    public AdvanceInvaderCardsAction AdvanceInvaderCards(BaseController? source) => throw new NotImplementedException();
    public RemoveInvaderCardSlotAction RemoveInvaderCardSlot(BaseController? source, LocationController invaderSlotToRemove) => throw new NotImplementedException();
    public TimePassesAction TimePasses(BaseController? source) => throw new NotImplementedException();
    /// <summary>
    /// Null and zero differ for the cost: null is no override, zero is a value of its own.
    /// </summary>
    public PlayPowerCardAction PlayPowerCard(BaseController? source, SpiritController spirit, PowerCardController powerCard, int? overrideCost = null) => throw new NotImplementedException();
    public UnplayPowerCardAction UnplayPowerCard(BaseController? source, SpiritController spirit, PowerCardController powerCard) => throw new NotImplementedException();
    /// <summary>
    /// Spirit, elements, repeat source and source land may each be null but have no default, so
    /// every caller has to decide on them. Only the extra targets can be left out.
    /// </summary>
    public UsePowerAction UsePower(BaseController? source, SpiritController? spiritUsingPower, PowerController powerToUse, PowerTargetController powerTarget, Dictionary<ElementType, int>? elementsInUse, BaseModel? repeatSource, bool shouldSpendEnergy, LandController? sourceLand, List<PowerTargetController>? extraTargets = null) => throw new NotImplementedException();
    /// <summary>
    /// Like PayEnergy and AdjustCardPlays this may give no action. Code that inspects the result
    /// afterwards must allow for null.
    /// </summary>
    public GainEnergyAction? GainEnergy(BaseController? source, SpiritController spiritToGainEnergy, int amountOfEnergy, bool isFromPresenceTrack = false) => throw new NotImplementedException();
    public PayEnergyAction? PayEnergy(BaseController? source, SpiritController spirit, int amountOfEnergy) => throw new NotImplementedException();
    public AdjustCardPlaysAction? AdjustCardPlays(BaseController? source, SpiritController spiritMakingAdjustment, int adjustment) => throw new NotImplementedException();
    public GainElementsAction? GainElements(BaseController? source, SpiritController spirit, IEnumerable<ElementType>? elementTypes) => throw new NotImplementedException();
    public LoseElementsAction? LoseElements(BaseController? source, SpiritController spirit, IEnumerable<ElementType>? elementTypes) => throw new NotImplementedException();
    /// <summary>
    /// A bare null for the elements fits both overloads and won't compile; cast it to the sequence
    /// type, which is the one that admits null.
    /// </summary>
    public LoseElementsAction? LoseElements(BaseController? source, SpiritController spirit, Dictionary<ElementType, int> elements) => throw new NotImplementedException();
    public ChangeSpiritPhaseStatusAction ChangeSpiritPhaseStatus(BaseController? source, SpiritController spirit, SpiritPhaseStatus? status) => throw new NotImplementedException();
    public AddStatusEffectAction AddStatusEffect(BaseController? source, StatusEffectController effect) => throw new NotImplementedException();
    public ExpireStatusEffectAction ExpireStatusEffect(BaseController? source, StatusEffectController effect) => throw new NotImplementedException();
    /// <summary>
    /// Builds a new action on each call, tied to this game, the given source and the action to
    /// cancel. Nothing here carries it out, so the caller still has to hand it on. Method and class
    /// share a name; after new it is read as the class.
    /// </summary>
    public CancelAction CancelAction(BaseController? source, GameAction actionToCancel) => new CancelAction(this, source, actionToCancel);
    /// <summary>
    /// The speed has three states: null for none given, true and false for a speed.
    /// AskForPowerSpeed uses true for fast.
    /// </summary>
    public ModifyPowersAction ModifyPowers(BaseController? source, IEnumerable<PowerController> powersToModify, bool resetPower, bool? powerSpeed = null, SpiritController? modifyBySpiritRule = null) => throw new NotImplementedException();
    public MessageAction SendMessage(BaseController? source, string message, MessagePriority messagePriority = MessagePriority.Standard) => throw new NotImplementedException();
    public SpiritUniqueAction DoSpiritUniqueAction(BaseController? source, SpiritController spiritWithAction, IEnumerable<PieceController> piecesToAffect) => throw new NotImplementedException();
    /// <summary>
    /// For actions with several causes. A bare null as first argument fits both this and the
    /// overload above, so give it a type.
    /// </summary>
    public SpiritUniqueAction DoSpiritUniqueAction(IEnumerable<BaseController> sources, SpiritController spiritWithAction, IEnumerable<PieceController> piecesToAffect) => throw new NotImplementedException();
    public ScenarioUniqueAction DoScenarioUniqueAction(BaseController? source, LocationController? locationForAction) => throw new NotImplementedException();
    public MovePieceAction MovePiece(BaseController? source, PieceController piece, LocationController destination) => throw new NotImplementedException();
    /// <summary>
    /// The two flags are neighbouring booleans that both default to false. Name them in the call,
    /// since swapping them compiles without complaint.
    /// </summary>
    public MovePiecesAction MovePieces(BaseController? source, IEnumerable<PieceController> pieces, LocationController destination, bool isGather = false, bool isPush = false) => throw new NotImplementedException();
    /// <summary>
    /// For pieces that go to different places. The dictionary keeps the order in which pieces were
    /// added and holds each piece once.
    /// </summary>
    public MovePiecesAction MovePieces(BaseController? source, OrderedDictionary<PieceController, LocationController> piecesToDestinations, bool isGather = false, bool isPush = false) => throw new NotImplementedException();
    /// <summary>
    /// Returns one action or null, so the result can go straight to Do. The overload with a
    /// destination for each presence returns a list, whose actions have to be handed over one by
    /// one.
    /// </summary>
    public MovePresenceAction? MovePresence(BaseController? source, IEnumerable<PresenceController> presence, LocationController location, bool isSpiritHome = false, List<MovePresenceAction>? storedResults = null) => throw new NotImplementedException();
    public List<MovePresenceAction> MovePresence(BaseController? source, OrderedDictionary<PresenceController, LocationController> presenceDestinations, bool isGrowthIcon = false, bool isSpiritHome = false) => throw new NotImplementedException();
    /// <summary>
    /// The number is per land, not a total: two destinations with 2 pieces each make a request for
    /// 4.
    /// </summary>
    public AddIslandPiecesAction AddIslandPieces(BaseController? source, IslandPieceType islandPieceType, IEnumerable<LocationController> destinations, int numberOfPiecesPerLand) => throw new NotImplementedException();
    public AddTokensAction AddTokens(BaseController? source, TokenType tokenType, IEnumerable<LocationController> destinations, int numberOfTokensPerLand) => throw new NotImplementedException();
    public RemoveIslandPiecesAction RemoveIslandPieces(BaseController? source, IEnumerable<PieceController> piecesToRemove) => throw new NotImplementedException();
    public RemoveTokensAction RemoveTokens(BaseController? source, IEnumerable<TokenController> tokensToRemove) => throw new NotImplementedException();
    public RemoveBlightAction RemoveBlight(BaseController? source, LandController landToRemoveBlightFrom, int amountOfBlightToRemove) => throw new NotImplementedException();
    /// <summary>
    /// The three overloads differ in how the replacement is named: a type of island piece or token
    /// with a number, or the finished pieces themselves, where the sequence takes the place of the
    /// number.
    /// </summary>
    public ReplacePieceAction ReplacePieces(BaseController? source, PieceController pieceToReplace, IslandPieceType islandPieceType, int numberOfReplacements) => throw new NotImplementedException();
    public ReplacePieceAction ReplacePieces(BaseController? source, PieceController pieceToReplace, TokenType tokenType, int numberOfReplacements) => throw new NotImplementedException();
    public ReplacePieceAction ReplacePieces(BaseController? source, PieceController pieceToReplace, IEnumerable<PieceController> replacementPieces) => throw new NotImplementedException();
    /// <summary>
    /// Takes the damage already divided among the targets. The amounts by source may be null, for
    /// damage that no particular source accounts for. Both dictionaries are ordered, so the order
    /// of insertion is part of what the caller passes.
    /// </summary>
    public DealDamageAction DealDamage(BaseController? source, OrderedDictionary<DamageSourceController, int>? damageAmountsBySource, OrderedDictionary<DamageTargetController, int> damageDistribution, bool setDamageInstead = false, LandController? targetLand = null, Func<IslandPieceController, bool>? targetCriteria = null, int? maxNumberOfTargets = null) => throw new NotImplementedException();
    public DealDamageAction DealDamage(IEnumerable<BaseController> sources, OrderedDictionary<DamageSourceController, int>? damageAmountsBySource, OrderedDictionary<DamageTargetController, int> damageDistribution, bool setDamageInstead = false, LandController? targetLand = null, Func<IslandPieceController, bool>? targetCriteria = null, int? maxNumberOfTargets = null) => throw new NotImplementedException();
    /// <summary>
    /// Takes one amount, a land and criteria instead of damage already divided among targets.
    /// </summary>
    public DealDamageAction DealDamage(BaseController? source, PowerController powerDamageSource, LandController targetLand, int damageAmount, Func<IslandPieceController, bool> targetCriteria, int? maxNumberOfTargets = null) => throw new NotImplementedException();
    /// <summary>
    /// Here setDamageInstead has no default and stands before the maximum, so arguments can't be
    /// carried over by position from the overload above.
    /// </summary>
    public DealDamageAction DealDamage(IEnumerable<BaseController> sources, PowerController powerDamageSource, LandController targetLand, int damageAmount, Func<IslandPieceController, bool> targetCriteria, bool setDamageInstead, int? maxNumberOfTargets = null) => throw new NotImplementedException();
    /// <summary>
    /// Accepts null and may return null, so the result of a lookup can be passed in without a check
    /// of its own.
    /// </summary>
    public DestroyPiecesAction? DestroyPiece(BaseController? source, PieceController? pieceToDestroy) => throw new NotImplementedException();
    public DestroyPiecesAction? DestroyPieces(BaseController? source, IEnumerable<PieceController> piecesToDestroy) => throw new NotImplementedException();
    public DestroyPiecesAction? DestroyPieces(IEnumerable<BaseController> sources, IEnumerable<PieceController> piecesToDestroy) => throw new NotImplementedException();
    public DestroyPiecesAction? DestroyPieces(BaseController? source, Func<PieceController, bool> criteria) => throw new NotImplementedException();
    /// <summary>
    /// The only DestroyPieces that is a routine: start it with Run, not Do. It has no result to
    /// return, so a caller who needs to know the pieces passes a list and reads it after the
    /// routine has ended.
    /// </summary>
    public Routine DestroyPieces(BaseController? source, SpiritController? spirit, LandController land, int numberOfPieces, Func<PieceController, bool> criteria, string criteriaDescription, List<PieceController>? storedResultsPieces = null) => throw new NotImplementedException();
    public DestroyBoardAction? DestroyBoard(BaseController? source, IslandBoardController? boardToDestroy) => throw new NotImplementedException();
    public DefendAction DefendLand(BaseController? source, LandController targetLand, int defenseAmount) => throw new NotImplementedException();
    /// <summary>
    /// The single amount goes with all the lands given; for differing amounts make separate calls.
    /// </summary>
    public DefendAction DefendLands(BaseController? source, IEnumerable<LandController> targetLands, int defenseAmount) => throw new NotImplementedException();
    public ModifyMaxHealthAction ModifyMaxHealth(BaseController? source, IEnumerable<IslandPieceController> piecesToModify, int healthModifier) => throw new NotImplementedException();
    public ExploreAction ExploreLand(BaseController? source, LandController landToExplore, LandController sourceLand, InvaderCardController? exploreSlotInvaderCard) => throw new NotImplementedException();
    public BuildAction BuildLand(BaseController? source, LandController landToBuild) => throw new NotImplementedException();
    /// <summary>
    /// A null adjustment means none was given and is distinct from zero.
    /// </summary>
    public RavageAction RavageLand(BaseController? source, LandController land, int? damageAdjustment = null) => throw new NotImplementedException();
    /// <summary>
    /// Takes no source and returns the piece itself, not an action, so there is nothing to hand to
    /// Do. BaseController passes its own CreateIslandPiece on to this.
    /// </summary>
    public IslandPieceController CreateIslandPiece(IslandPieceType type) => throw new NotImplementedException();
    public TokenController CreateToken(TokenType type) => throw new NotImplementedException();
    /// <summary>
    /// A routine, so yield its handle before reading the stored tokens. The similar routines for
    /// wilds, diseases and scenario tokens offer no such list.
    /// </summary>
    public Routine AddBeasts(BaseController? source, LandController destination, int numberToAdd, List<TokenController>? storedResults = null) => throw new NotImplementedException();
    public Routine AddWilds(BaseController? source, LandController destination, int numberToAdd) => throw new NotImplementedException();
    public Routine AddDiseases(BaseController? source, LandController destination, int numberToAdd) => throw new NotImplementedException();
    public Routine AddScenarioTokens(BaseController? source, LandController destination, int numberToAdd) => throw new NotImplementedException();
    /// <summary>
    /// Whether repeats are allowed must be stated in each call, while the restriction to certain
    /// types can be left out.
    /// </summary>
    public Routine AddStrifes(BaseController? source, LandController destination, int numberToAdd, bool allowRepeats, List<IslandPieceType>? restrictedToTypes = null) => throw new NotImplementedException();
}
