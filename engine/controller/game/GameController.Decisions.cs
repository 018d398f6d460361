/*
 * Each routine here builds a prompt, hands it to Ask and waits for the handle that comes back. Ask
 * puts the prompt into the caller's list, if there is one, and runs ActivateExclusive, so the
 * caller reads the answer from that list once its own wait is over. Gather and push come in pairs:
 * the overload with criteria looks up the pieces and passes them to the overload with a list,
 * which ends early when there is nothing to move. ActivateContinue stands apart, as it is no
 * routine and returns at once. Routine bodies run only when they are stepped through, so pieces
 * and lands are looked up then and not at the call.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

// One question to the player, asked and waited for. The answer stands in the prompt, which the caller finds in its list of results.
// A question without an answer was skipped, or there was nothing to choose.
public partial class GameController
{
    /// <summary>
    /// With null for storedResults the question is still asked, but the prompt is not handed back;
    /// the response delegate is then the caller's way to the chosen location.
    /// </summary>
    public Routine ActivateSelectLocation(
        BaseController? source,
        IEnumerable<SpiritController>? decisionMakers,
        IEnumerable<LocationController> locationChoices,
        SelectLocationReason reason,
        List<SelectLocationActivation>? storedResults,
        Func<SelectLocationActivation, Routine?>? response = null,
        bool isOptional = false,
        IEnumerable<PieceController>? associatedPieces = null,
        Func<LocationController, int?>? associatedAmount = null,
        bool skipToAutoResolve = false,
        string instanceIdentifierSuffix = "")
    {
        yield return Ask(
            source,
            CreateSelectLocationActivation(
                source, decisionMakers, locationChoices, reason, response, isOptional, associatedPieces, associatedAmount, skipToAutoResolve,
                instanceIdentifierSuffix),
            storedResults);
    }

    /// <summary>
    /// An empty set of choices is not caught here, unlike in gather and push; it goes to the prompt
    /// as it is.
    /// </summary>
    public Routine ActivateSelectCard(
        BaseController? source,
        IEnumerable<SpiritController>? decisionMakers,
        IEnumerable<CardController> cardChoices,
        SelectCardReason reason,
        List<SelectCardActivation>? storedResults,
        bool isOptional = false,
        int? amount = null)
    {
        yield return Ask(source, new SelectCardActivation(this, source, decisionMakers, cardChoices, reason, isOptional, amount), storedResults);
    }

    public Routine ActivateSelectPiece(
        BaseController? source,
        IEnumerable<SpiritController>? decisionMakers,
        IEnumerable<PieceController> pieceChoices,
        SelectPieceReason reason,
        List<SelectPieceActivation>? storedResults,
        bool isOptional = false)
    {
        yield return Ask(source, new SelectPieceActivation(this, source, decisionMakers, pieceChoices, reason, isOptional), storedResults);
    }

    /// <summary>
    /// One prompt covers several pieces. Both bounds are passed on unread, so it takes more than a
    /// maximum of 0 to keep the question from being asked here.
    /// </summary>
    public Routine ActivateSelectPieces(
        BaseController? source,
        IEnumerable<SpiritController>? decisionMakers,
        IEnumerable<PieceController> pieceChoices,
        SelectPieceReason reason,
        List<SelectPiecesActivation>? storedResults,
        int? minNumberOfPieces,
        int? maxNumberOfPieces)
    {
        yield return Ask(
            source, new SelectPiecesActivation(this, source, decisionMakers, pieceChoices, reason, minNumberOfPieces, maxNumberOfPieces), storedResults);
    }

    public Routine ActivateSelectSpirit(
        BaseController? source,
        IEnumerable<SpiritController>? decisionMakers,
        IEnumerable<SpiritController> spiritChoices,
        SelectSpiritReason reason,
        List<SelectSpiritActivation>? storedResults,
        bool isOptional = false,
        IEnumerable<PieceController>? associatedPieces = null,
        Func<SpiritController, int?>? associatedAmount = null)
    {
        yield return Ask(
            source,
            new SelectSpiritActivation(this, source, decisionMakers, spiritChoices, reason, null, isOptional, associatedPieces, associatedAmount),
            storedResults);
    }

    /// <summary>The chosen effect is carried out as well. A single one that can't be skipped is not asked about.</summary>
    public Routine ActivateSelectEffect(BaseController? source, SpiritController? spirit, List<Effect> effects, bool isOptional = false)
    {
        // The pattern matches a list of exactly one. One mandatory effect runs at once; the same
        // effect with isOptional set becomes a prompt, so that it can be declined. An empty list
        // goes to the prompt too.
        if (effects is [var single] && !isOptional)
            yield return Run(single.Method());
        else
            yield return Ask(source, new SelectEffectActivation(this, source, spirit?.ToArray(), effects, isOptional));
    }

    /// <summary>
    /// The pieces are collected once, when this routine runs. A piece that reaches an adjacent land
    /// later is not among them. Without a spirit the decision makers are null as well.
    /// </summary>
    public Routine ActivateGather(
        BaseController? source,
        SpiritController? spiritGathering,
        LandController landToGatherInto,
        Func<PieceController, bool> pieceCriteria,
        int? minNumberToGather,
        int? maxNumberToGather,
        List<GatherPiecesActivation>? storedResults = null)
    {
        yield return Run(ActivateGather(
            source, spiritGathering?.ToArray(), landToGatherInto, FindPiecesInAdjacentLands(source, landToGatherInto, pieceCriteria), minNumberToGather,
            maxNumberToGather, storedResults));
    }

    public Routine ActivateGather(
        BaseController? source,
        IEnumerable<SpiritController>? decisionMakers,
        LandController landToGatherInto,
        IReadOnlyList<PieceController> piecesThatCanBeGathered,
        int? minNumberToGather,
        int? maxNumberToGather,
        List<GatherPiecesActivation>? storedResults = null)
    {
        // The minimum is not looked at: a gather of at least 2 with no pieces around simply ends.
        // storedResults then gets no entry, so callers must cope with an empty list.
        if (piecesThatCanBeGathered.Count == 0)
        {
            Log.Debug($"There are no pieces matching criteria in adjacent lands for {source?.Title} to gather.");
            yield break;
        }

        // The spread copies the pieces, so a caller that changes its own list afterwards doesn't
        // change what this prompt offers.
        yield return Ask(
            source,
            CreateGatherPiecesActivation(source, decisionMakers, landToGatherInto, minNumberToGather, maxNumberToGather, null, [.. piecesThatCanBeGathered]),
            storedResults);
    }

    /// <summary>
    /// The criteria are applied to the pieces in the land only once, when the routine runs, and the
    /// result decides what may be pushed from then on.
    /// </summary>
    public Routine ActivatePush(
        BaseController? source,
        SpiritController? spiritPushing,
        LandController landToPushFrom,
        Func<PieceController, bool> pieceCriteria,
        int? minNumberToPush,
        int? maxNumberToPush,
        List<PushPiecesActivation>? storedResults = null,
        Func<LandController, bool>? pushToLandCriteria = null,
        IEnumerable<BaseController>? additionalSources = null)
    {
        yield return Run(ActivatePush(
            source, spiritPushing?.ToArray(), landToPushFrom, [.. landToPushFrom.PieceControllersInPlay.Where(pieceCriteria)], minNumberToPush, maxNumberToPush,
            storedResults, pushToLandCriteria, additionalSources));
    }

    /// <summary>
    /// A maximum of null passes the check below, because comparing null with 0 gives false; only a
    /// given maximum of 0 or less ends the push. Ending there leaves storedResults untouched.
    /// </summary>
    public Routine ActivatePush(
        BaseController? source,
        IEnumerable<SpiritController>? decisionMakers,
        LandController landToPushFrom,
        IReadOnlyList<PieceController> piecesThatCanBePushed,
        int? minNumberToPush,
        int? maxNumberToPush,
        List<PushPiecesActivation>? storedResults = null,
        Func<LandController, bool>? pushToLandCriteria = null,
        IEnumerable<BaseController>? additionalSources = null)
    {
        // Without a land to push into, a push that must be made could never be answered; one of no pieces is no question.
        if (piecesThatCanBePushed.Count == 0 || maxNumberToPush <= 0 || !landToPushFrom.GetAdjacentLands(source).Any(pushToLandCriteria ?? (_ => true)))
            yield break;

        // The list itself serves as the criterion through its Contains: a piece that enters the
        // land later is not in it and can't be pushed. No copy is made, so the caller should leave
        // the list alone while the prompt is open.
        yield return Ask(
            source,
            CreatePushPiecesActivation(
                source, decisionMakers, landToPushFrom, minNumberToPush, maxNumberToPush, piecesThatCanBePushed.Contains, pushToLandCriteria, additionalSources),
            storedResults);
    }

    public Routine ActivateMovePresence(
        BaseController? source,
        SpiritController spirit,
        int? range,
        Func<LandController, bool>? landCriteria = null,
        List<MovePresenceActivation>? storedResults = null)
    {
        yield return Ask(
            source,
            CreateMovePresenceActivation(
                source, spirit, range, landCriteria, isGrowthIcon: false, ignoreLandTypeRestrictions: false, presenceCriteria: null, isOptional: false,
                allowRepositioning: true),
            storedResults);
    }

    /// <summary>
    /// There is no list of results here, so the caller can't read from this call whether a prompt
    /// was made.
    /// </summary>
    public Routine ActivateMovePresence(BaseController? source, SpiritController spirit, LandController targetLand, bool ignoreLandTypeRestrictions)
    {
        // The factory may return null for this land; nothing is asked then and the routine ends.
        if (CreateMovePresenceActivation(source, spirit, targetLand, ignoreLandTypeRestrictions, isOptional: false) is { } activation)
            yield return Ask(source, activation);
    }

    /// <summary>Offers the prompt without waiting for it.</summary>
    public void ActivateContinue(
        BaseController? source,
        bool evenIfExists,
        ContinueReason continueReason,
        List<ContinueActivation>? storedResults = null,
        IEnumerable<SpiritController>? decisionMakers = null)
    {
        // The check goes by the type of prompt alone. A continue prompt with another reason or
        // source also holds this one back, and storedResults then stays empty.
        if (!evenIfExists && IsActivated<ContinueActivation>())
            return;

        var activation = new ContinueActivation(this, source, decisionMakers, continueReason);
        storedResults?.Add(activation);
        // Activate is called directly and no handle is returned, so right after this call the
        // prompt in the list may still be unanswered.
        Activate(source, [activation]);
    }

    /// <summary>The prompt is in the list before it is offered, so that its own step can be found there.</summary>
    private Handle Ask<T>(BaseController? source, T activation, List<T>? storedResults = null)
        where T : Activation
    {
        // T ties the list to the exact type of prompt. List<T> is invariant, so a
        // List<SelectCardActivation> could not be passed as a List<Activation>.
        storedResults?.Add(activation);
        // The handle is only passed back; callers must yield it, or their routine goes on without
        // the answer.
        return Run(ActivateExclusive(source, [activation]));
    }

    /// <summary>
    /// Without criteria all pieces in play in the adjacent lands are taken. The source goes into
    /// the lookup of those lands, so the same source should be used wherever the results are
    /// compared.
    /// </summary>
    private List<PieceController> FindPiecesInAdjacentLands(BaseController? source, LandController land, Func<PieceController, bool>? pieceCriteria) =>
        [.. land.GetAdjacentLands(source).SelectMany(adjacent => adjacent.PieceControllersInPlay).Where(pieceCriteria ?? (_ => true))];
}
