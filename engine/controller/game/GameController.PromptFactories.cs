/*
 * Builds the prompts through which spirits make their decisions. Each factory passes the
 * controller and its arguments to the constructor of one activation class, and AddPending then
 * enters the result in the pending list and hands it back. A caller normally passes it on to
 * Activate or StartActivation, which moves it to the offered list, or drops it with
 * RemovePendingActivation. Some factories first narrow the choices or let rules adjust the prompt,
 * and a few give null instead of a prompt that could lead nowhere.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

// Building prompts. Nothing is offered here: each prompt is pending until somebody offers it.
public partial class GameController
{
    /// <summary>
    /// The choices go to the prompt as they come: nothing is filtered here and an empty list is not
    /// refused. A caller that wants no prompt when there is nothing to choose has to test that
    /// first, as CreateSelectGrowthGroupActivation does for its own prompt.
    /// </summary>
    public SelectLocationActivation CreateSelectLocationActivation(
        BaseController? source,
        IEnumerable<SpiritController>? decisionMakers,
        IEnumerable<LocationController> locationChoices,
        SelectLocationReason reason,
        Func<SelectLocationActivation, Routine?>? response,
        bool isOptional = false,
        IEnumerable<PieceController>? associatedPieces = null,
        Func<LocationController, int?>? associatedAmount = null,
        bool skipToAutoResolve = false,
        string instanceIdentifierSuffix = "") =>
        AddPending(new SelectLocationActivation(
            this, source, decisionMakers, locationChoices, reason, response, isOptional, associatedPieces, associatedAmount, skipToAutoResolve,
            instanceIdentifierSuffix));

    /// <summary>
    /// Passes isOptional as false, so a caller can't make the choice optional through this method.
    /// </summary>
    public SelectCardActivation CreateSelectCardActivation(
        BaseController? source,
        IEnumerable<SpiritController>? decisionMakers,
        IEnumerable<CardController> cardChoices,
        SelectCardReason reason,
        int? amount,
        Func<SelectCardActivation, Routine?> response) =>
        AddPending(new SelectCardActivation(this, source, decisionMakers, cardChoices, reason, isOptional: false, amount, response));

    /// <summary>
    /// Takes one spirit and turns it into the collection of decision makers that the prompt
    /// expects. Without a spirit, the prompt gets null for its decision makers, not an empty
    /// collection.
    /// </summary>
    public SelectPieceActivation CreateSelectPieceActivation(
        BaseController? source,
        SpiritController? spirit,
        IEnumerable<PieceController> pieceChoices,
        SelectPieceReason reason,
        bool isOptional,
        Func<SelectPieceActivation, Routine?>? response) =>
        AddPending(new SelectPieceActivation(this, source, spirit?.ToArray(), pieceChoices, reason, isOptional, response));

    /// <summary>
    /// Narrows the choices to the presence of this spirit; without a criterion all of it qualifies.
    /// The filter is a deferred query, so the criterion runs only when the prompt reads its
    /// choices, not on this call. CreateSelectPieceActivation does the registering.
    /// </summary>
    public SelectPieceActivation CreateSelectPresenceActivation(
        BaseController? source,
        SpiritController spirit,
        SelectPieceReason reason,
        Func<SelectPieceActivation, Routine?>? response,
        Func<PresenceController, bool>? presenceCriteria,
        bool isOptional) =>
        CreateSelectPieceActivation(source, spirit, spirit.PresenceControllers.Where(presenceCriteria ?? (_ => true)), reason, isOptional, response);

    /// <summary>None when the spirit has nothing left to choose.</summary>
    public SelectGrowthGroupActivation? CreateSelectGrowthGroupActivation(
        BaseController? source, SpiritController spirit, Func<SelectGrowthGroupActivation, Routine?> response) =>
        spirit.UsableGrowthGroupControllers.Count == 0 ? null : AddPending(new SelectGrowthGroupActivation(this, source, spirit, response));

    /// <summary>
    /// The spirit is passed twice, as the one who decides and as the one who gains the elements.
    /// While a persistent prompt is on offer, CanChosenElementsAllowPower adds up what it could
    /// still give and takes a missing number as 1: prompts for 2 and for null make 3 elements for
    /// the same spirit.
    /// </summary>
    public ChooseElementsActivation CreateChooseElementsActivation(
        BaseController? source,
        SpiritController spirit,
        int? numberOfElementsToChoose,
        bool isOptional,
        bool allowRepeatElements,
        IEnumerable<ElementType>? allowedElements,
        bool persistent) =>
        AddPending(new ChooseElementsActivation(
            this, source, spirit.ToArray(), spirit, numberOfElementsToChoose, isOptional, allowRepeatElements, allowedElements, persistent));

    public ContinueActivation CreateContinueActivation(BaseController? source, ContinueReason reason) =>
        AddPending(new ContinueActivation(this, source, null, reason));

    public ScenarioActivation CreateScenarioActivation() => AddPending(new ScenarioActivation(this));

    public SpecialRuleActivation CreateSpecialRuleActivation(SpiritController spiritWithRule, string specialRuleIdentifier) =>
        AddPending(new SpecialRuleActivation(this, spiritWithRule, specialRuleIdentifier));

    public PlayPowerCardActivation CreatePlayPowerCardActivation(BaseController? source, SpiritController spirit, PowerCardController powerCardController) =>
        AddPending(new PlayPowerCardActivation(this, source, spirit, powerCardController));

    public UnplayPowerCardActivation CreateUnplayPowerCardActivation(
        BaseController? source, SpiritController spirit, PowerCardController powerCardController) =>
        AddPending(new UnplayPowerCardActivation(this, source, spirit, powerCardController));

    /// <summary>Rules may change the new prompt, for example to allow a repeat. The prompt itself works out what a repeat costs.</summary>
    public UsePowerActivation CreateUsePowerActivation(BaseController? source, PowerController powerController, bool payCostToRepeat = false)
    {
        // A power that belongs to a card gets its prompt built from the card, any other from the
        // power itself. Whether the power may still be used this turn is not asked here;
        // CreateUsePowerActivations filters for that beforehand.
        var activation = powerController.OwnerPowerCardController is { } card
            ? new UsePowerActivation(this, source, card)
            : new UsePowerActivation(this, source, powerController);

        // The controllers are copied to a list before the first is asked, because a rule that
        // answers may change which controllers are listed, and changing a list during a foreach
        // makes it throw.
        foreach (var controller in FindControllersInList(AskType.ModifiesPowerActivations).ToList())
            controller.AskIfModifiesUsePowerActivation(activation);

        // Registered only after all rules have had their say, so a search that includes pending
        // prompts never meets one that is half adjusted. Should a rule throw, no prompt is left
        // behind as pending.
        return AddPending(activation);
    }

    /// <summary>
    /// Goes through the overload for powers, so that a prompt made from a card is shown to the same
    /// rules.
    /// </summary>
    public UsePowerActivation CreateUsePowerActivation(BaseController? source, PowerCardController powerCardController, bool payCostToRepeat = false) =>
        CreateUsePowerActivation(source, powerCardController.PowerController);

    /// <summary>Leaves out the powers that were used this turn and can't be repeated.</summary>
    public List<UsePowerActivation> CreateUsePowerActivations(BaseController? source, IEnumerable<PowerController> powers) =>
        [.. powers.Where(power => IsPowerUsable(power, power.OwnerSpiritController)).Select(power => CreateUsePowerActivation(source, power))];

    /// <summary>
    /// Leaves the destinations open and hands range and criteria to the prompt. It returns a prompt
    /// even if no move is possible, whereas the overload for a single target land asks the spirit
    /// first and may return null.
    /// </summary>
    public MovePresenceActivation CreateMovePresenceActivation(
        BaseController? source,
        SpiritController spirit,
        int? range,
        Func<LandController, bool>? landCriteria,
        bool isGrowthIcon,
        bool ignoreLandTypeRestrictions,
        Func<PresenceController, bool>? presenceCriteria,
        bool isOptional,
        bool allowRepositioning) =>
        AddPending(new MovePresenceActivation(
            this, source, spirit, isGrowthIcon, range, landCriteria, ignoreLandTypeRestrictions, presenceCriteria, isOptional, allowRepositioning,
            overrideDestinationChoices: null));

    /// <summary>None when the spirit may not enter the land. The prompt need not ask that again: its only destination stands.</summary>
    public MovePresenceActivation? CreateMovePresenceActivation(
        BaseController? source, SpiritController spirit, LandController targetLand, bool ignoreLandTypeRestrictions, bool isOptional) =>
        !spirit.CanMovePresenceToLand(source, targetLand, ignoreLandTypeRestrictions)
            ? null
            : AddPending(new MovePresenceActivation(
                this, source, spirit, isGrowthIcon: false, range: null, landCriteria: null, ignoreLandTypeRestrictions: false, presenceCriteria: null, isOptional,
                allowRepositioning: true, overrideDestinationChoices: [targetLand]));

    /// <summary>Pieces that are given explicitly may stand anywhere and need not meet the criterion.</summary>
    public GatherPiecesActivation CreateGatherPiecesActivation(
        BaseController? source,
        IEnumerable<SpiritController>? decisionMakers,
        LandController landToGatherInto,
        int? minNumberToGather,
        int? maxNumberToGather,
        Func<PieceController, bool>? gatherCriteria,
        List<PieceController>? piecesThatCanBeGathered) =>
        AddPending(new GatherPiecesActivation(
            this, source, decisionMakers, landToGatherInto, piecesThatCanBeGathered ?? FindPiecesInAdjacentLands(source, landToGatherInto, gatherCriteria),
            minNumberToGather, maxNumberToGather));

    /// <summary>
    /// Unlike gathering, pushing takes no explicit list of pieces: they come from landToPushFrom,
    /// must be in play and must meet the criterion. A prompt is made even when no piece or no
    /// destination qualifies.
    /// </summary>
    public PushPiecesActivation CreatePushPiecesActivation(
        BaseController? source,
        IEnumerable<SpiritController>? decisionMakers,
        LandController landToPushFrom,
        int? minNumberToPush,
        int? maxNumberToPush,
        Func<PieceController, bool>? pushCriteria,
        Func<LandController, bool>? pushToLandCriteria,
        IEnumerable<BaseController>? additionalSources)
    {
        // The main source comes first and is left out when null, so the list never starts with an
        // empty entry. Source A with additional B and C gives A, B, C; no source and no additional
        // ones give an empty list.
        List<BaseController> sources = [.. source == null ? [] : new[] { source }, .. additionalSources ?? []];
        var pieces = landToPushFrom.PieceControllersInPlay.Where(pushCriteria ?? (_ => true));
        // Adjacency is asked for the main source only; the additional sources are not consulted
        // here.
        var destinations = landToPushFrom.GetAdjacentLands(source).Where(pushToLandCriteria ?? (_ => true));

        return AddPending(new PushPiecesActivation(this, sources, decisionMakers, landToPushFrom, pieces, minNumberToPush, maxNumberToPush, destinations));
    }

    /// <summary>
    /// Makes one prompt for each spirit, decided by that spirit alone. The criterion is called once
    /// with the spirit and returns the test for its locations, so three spirits can get three
    /// different sets of choices. A spirit without any matching location still gets its prompt. The
    /// response is shared and can tell the prompts apart by the activation it receives. The result
    /// is a finished list, because a deferred query would create and register new prompts each time
    /// it was read.
    /// </summary>
    public List<SelectLocationActivation> CreateSelectLocationActivationPerPlayer(
        BaseController? source,
        Func<SpiritController, Func<LocationController, bool>> locationBasedOnSpiritCriteria,
        SelectLocationReason reason,
        Func<SelectLocationActivation, Routine?> response) =>
        [
            .. SpiritControllers.Select(spirit => CreateSelectLocationActivation(
                source, spirit.ToArray(), FindLocationControllers(locationBasedOnSpiritCriteria(spirit)), reason, response)),
        ];

    /// <summary>
    /// Returns the same object with its concrete type, so that the factories can register and
    /// return in one expression.
    /// </summary>
    private T AddPending<T>(T activation)
        where T : Activation
    {
        AddPendingActivation(activation);
        return activation;
    }
}
