/*
 * Runs loops that let a player pick a location, piece, card or spirit and then carry out a given
 * action with it. A pass normally builds a prompt, waits for Ask, reads the selection from the
 * prompt and runs the action with the prompt as its source. Callers steer the number of passes and
 * whether skipping is allowed, and find the prompts in the lists they hand in. The per-board
 * methods are built on the location and piece loops and narrow the criteria after each choice,
 * while presence is destroyed by the prompt's own response.
 */
namespace Quillmarsh.Emberveil.Engine.Controller;

// The player chooses again and again, and something happens with each choice. It happens on behalf of the prompt that was answered.
public partial class GameController
{
    /// <summary>
    /// Without a number, every matching location is asked for. Skipping ends the loop, except where the engine then takes over:
    /// the rest is chosen without asking.
    /// </summary>
    public Routine SelectLocationsAndDoAction(
        BaseController? source,
        Func<LocationController, bool> locationCriteria,
        Func<BaseController, LocationController, Routine> actionWithLocation,
        SelectLocationReason selectLocationReason,
        List<SelectLocationActivation>? storedResultsSelection = null,
        int? numberOfLocations = null,
        IEnumerable<SpiritController>? decisionMakers = null,
        bool isOptional = false,
        bool eliminateOptions = false,
        IEnumerable<PieceController>? associatedPieces = null,
        bool reevaluateCriteria = false,
        bool skipToAutoResolve = false,
        List<bool>? storedSkips = null,
        string criteriaDescription = "locations",
        string instanceIdentifierSuffix = "",
        bool saveBetweenActivations = false,
        List<MessageAction>? storedMessage = null)
    {
        var choices = FindLocationControllers(locationCriteria).ToList();

        if (choices.Count == 0)
        {
            yield return Run(TellNoChoices(source, decisionMakers, criteriaDescription, storedMessage));
            yield break;
        }

        // Counts passes, not different locations: without eliminateOptions the same one can be
        // chosen again.
        int count = numberOfLocations ?? choices.Count;
        // With skipToAutoResolve the player can skip even when isOptional is false.
        bool canSkip = isOptional || skipToAutoResolve;
        bool isChoosingUnasked = false;

        for (int i = 0; i < count; i++)
        {
            // The first pass uses what was just found. A new search also brings back eliminated
            // locations that still match, so the criteria themselves have to rule them out, as
            // those of SelectLandPerBoardAndPerformAction do.
            if (i > 0 && reevaluateCriteria)
                choices = [.. FindLocationControllers(locationCriteria)];

            if (choices.Count == 0)
            {
                // Goes on instead of ending, as a later pass may find matches again when the
                // criteria are reevaluated. Each empty pass reports again unless storedMessage
                // holds the text.
                yield return Run(TellNoChoices(source, decisionMakers, criteriaDescription, storedMessage));
                continue;
            }

            // Only between choices of the player: not before the first pass, and not once the
            // engine chooses.
            if (saveBetweenActivations && i > 0 && !isChoosingUnasked)
                SuggestSaveNow();

            var prompt = CreateSelectLocationActivation(
                source, decisionMakers, choices, selectLocationReason, response: null, canSkip, associatedPieces, associatedAmount: null,
                skipToAutoResolve && !isChoosingUnasked, $"{instanceIdentifierSuffix}{i}");
            // An unasked prompt is answered before the yield, an asked one by the time Ask has
            // ended; either way SelectedLocation can be read next.
            yield return isChoosingUnasked ? ChooseUnasked(prompt, storedResultsSelection) : Ask(source, prompt, storedResultsSelection);

            if (prompt.SelectedLocation is { } location)
            {
                yield return Run(actionWithLocation(prompt, location));

                if (eliminateOptions)
                    choices.Remove(location);

                // One location left leaves nothing to decide. With three locations and
                // eliminateOptions, the player picks two and the third follows unasked. The count
                // is taken before the next pass searches anew.
                isChoosingUnasked |= skipToAutoResolve && choices.Count == 1;
            }
            else if (skipToAutoResolve && !isChoosingUnasked)
            {
                // The skipped pass doesn't count.
                isChoosingUnasked = true;
                // Skipping at once with three locations raises count to 4, and the passes with i
                // from 1 to 3 then handle the three.
                count++;
            }
            else if (canSkip)
            {
                // Only a skip that ends the loop is noted, not one that hands over to the engine.
                storedSkips?.Add(true);
                yield break;
            }
        }
    }

    /// <summary>The dynamic number is asked with each chosen piece and the count so far, and says how many may be chosen altogether.</summary>
    public Routine SelectPiecesAndDoAction(
        BaseController? source,
        Func<PieceController, bool> pieceCriteria,
        Func<BaseController, PieceController, Routine> actionWithPiece,
        SelectPieceReason selectPieceReason,
        List<SelectPieceActivation>? storedResultsSelection = null,
        int? numberOfPieces = null,
        IEnumerable<SpiritController>? decisionMakers = null,
        bool isOptional = false,
        bool reevaluateCriteria = false,
        List<PieceController>? storedResultsPieces = null,
        string criteriaDescription = "pieces",
        Func<PieceController, int, int>? dynamicNumberOfPieces = null,
        bool eliminateOptions = false)
    {
        List<PieceController> FindChoices() => FindPieceControllersInPlay(piece => !piece.IsPretendDestroyed && pieceCriteria(piece));

        var choices = FindChoices();

        // No match at the start ends silently; only running out later sends a message.
        if (choices.Count == 0)
            yield break;

        // The ceiling holds even if dynamicNumberOfPieces raises count. With 5 pieces,
        // numberOfPieces 2 and a dynamic answer of 4, eliminateOptions gives a ceiling of 5 and
        // allows four choices, while without it the loop stops at 2.
        int ceiling = eliminateOptions ? choices.Count : numberOfPieces ?? choices.Count;
        int count = numberOfPieces ?? choices.Count;

        for (int i = 0; i < count && i < ceiling; i++)
        {
            if (i > 0 && reevaluateCriteria)
                choices = FindChoices();

            if (choices.Count == 0)
            {
                yield return Run(DoAction(SendMessage(source, $"There were no remaining {criteriaDescription} to select.", spirits: decisionMakers)));
                yield break;
            }

            var prompt = new SelectPieceActivation(this, source, decisionMakers, choices, selectPieceReason, isOptional);
            yield return Ask(source, prompt, storedResultsSelection);

            if (prompt.SelectedPiece is { } piece)
            {
                storedResultsPieces?.Add(piece);
                yield return Run(actionWithPiece(prompt, piece));

                if (eliminateOptions)
                    choices.Remove(piece);

                // The answer replaces the total and isn't added to it: a 1 after the first piece
                // ends the loop. It is asked after the action, so it can take the outcome into
                // account.
                count = dynamicNumberOfPieces?.Invoke(piece, i + 1) ?? count;
            }
            else if (isOptional)
            {
                yield break;
            }
        }
    }

    /// <summary>No card is chosen twice.</summary>
    public Routine SelectCardsAndDoAction(
        BaseController? source,
        IEnumerable<CardController> cardChoices,
        Func<BaseController, CardController, Routine> actionWithCard,
        SelectCardReason selectCardReason,
        List<SelectCardActivation>? storedResultsSelection,
        int numberOfCards,
        IEnumerable<SpiritController>? decisionMakers,
        bool isOptional = false,
        string criteriaDescription = "cards")
    {
        // A copy: taking out chosen cards leaves the caller's collection alone.
        var choices = cardChoices.ToList();

        for (int i = 0; i < numberOfCards; i++)
        {
            if (choices.Count == 0)
            {
                // Asking for 3 out of 2 cards gets here in the third pass, where i is 2 and the
                // message says "remaining"; with no cards at all, i is 0 and the word is left out.
                yield return Run(TellChoicesRanOut(source, decisionMakers, criteriaDescription, i));
                yield break;
            }

            var prompt = new SelectCardActivation(this, source, decisionMakers, choices, selectCardReason, isOptional, amount: null);
            yield return Ask(source, prompt, storedResultsSelection);

            if (prompt.SelectedCard is { } card)
            {
                yield return Run(actionWithCard(prompt, card));
                choices.Remove(card);
            }
            else if (isOptional)
            {
                yield break;
            }
        }
    }

    public Routine SelectSpiritsAndDoAction(
        BaseController? source,
        Func<SpiritController, bool> spiritCriteria,
        Func<BaseController, SpiritController, Routine> actionWithSpirit,
        SelectSpiritReason selectSpiritReason,
        List<SelectSpiritActivation>? storedResultsSelection = null,
        int? numberOfSpirits = null,
        IEnumerable<SpiritController>? decisionMakers = null,
        bool isOptional = false,
        bool eliminateOptions = false,
        IEnumerable<PieceController>? associatedPieces = null,
        bool reevaluateCriteria = false,
        string criteriaDescription = "spirits")
    {
        var choices = SpiritControllers.Where(spiritCriteria).ToList();
        // Without a number and without a match, count is 0 and the loop ends before any message;
        // with a number, the first pass reports that there are none.
        int count = numberOfSpirits ?? choices.Count;

        for (int i = 0; i < count; i++)
        {
            if (choices.Count == 0)
            {
                yield return Run(TellChoicesRanOut(source, decisionMakers, criteriaDescription, i));
                yield break;
            }

            if (i > 0 && reevaluateCriteria)
                choices = [.. SpiritControllers.Where(spiritCriteria)];

            var prompt = new SelectSpiritActivation(this, source, decisionMakers, choices, selectSpiritReason, response: null, isOptional, associatedPieces);
            yield return Ask(source, prompt, storedResultsSelection);

            if (prompt.SelectedSpirit is { } spirit)
            {
                yield return Run(actionWithSpirit(prompt, spirit));

                if (eliminateOptions)
                    choices.Remove(spirit);
            }
            else if (isOptional)
            {
                yield break;
            }
        }
    }

    /// <summary>One land on each board, the boards in any order.</summary>
    public Routine SelectLandPerBoardAndPerformAction(
        BaseController? source,
        Func<BaseController, LandController, Routine> actionWithLand,
        SelectLocationReason reason,
        Func<LandController, bool>? landCriteria,
        string landCriteriaDescription)
    {
        // Filled by the loop below while IsBoardServed reads it, so the criteria get narrower with
        // each answer. That is why the call has to reevaluate them.
        var results = new List<SelectLocationActivation>();

        bool IsBoardServed(IslandBoardController? board) => results.Exists(result => result.SelectedLocation?.ToLand()?.OwnerBoard == board);

        // One pass for each board. A board without a matching land still uses up a pass: with
        // three boards of which two have a match, the third pass finds nothing and sends the
        // message.
        yield return Run(SelectLocationsAndDoAction(
            source,
            location => location is LandController { IsLandInPlay: true } land && (landCriteria?.Invoke(land) ?? true) && !IsBoardServed(land.OwnerBoard),
            (prompt, location) => actionWithLand(prompt, (LandController)location),
            reason,
            results,
            IslandBoardControllers.Count,
            eliminateOptions: true,
            reevaluateCriteria: true,
            criteriaDescription: landCriteriaDescription));
    }

    /// <summary>One piece on each board, until no board that is left has one.</summary>
    public Routine SelectPieceAndPerformActionPerBoard(
        BaseController? source,
        Func<PieceController, bool> pieceCriteria,
        Func<BaseController, PieceController, Routine> actionWithPiece,
        SelectPieceReason reason,
        string pieceCriteriaDescription)
    {
        // A copy, from which served boards are struck while the game's own boards stay.
        var boards = IslandBoardControllers.Values.ToList();

        while (boards.Count > 0)
        {
            // Has to start at null in each round: a board kept from the last round would hide that
            // nothing was chosen, and the loop would never end.
            IslandBoardController? served = null;

            yield return Run(SelectPiecesAndDoAction(
                source,
                piece => piece.OwnerLandController?.OwnerBoard is { } board && boards.Contains(board) && pieceCriteria(piece),
                (prompt, piece) =>
                {
                    // The piece may leave the board, or the game, by what happens to it.
                    served = piece.OwnerLandController?.OwnerBoard;
                    return actionWithPiece(prompt, piece);
                },
                reason,
                numberOfPieces: 1,
                criteriaDescription: pieceCriteriaDescription,
                eliminateOptions: true));

            if (served == null)
                yield break;

            boards.Remove(served);
        }
    }

    /// <summary>Each presence is asked for by itself: skipping one leaves the others to be answered.</summary>
    public Routine SelectAndDestroyPresence(
        BaseController? source,
        SpiritController spirit,
        Func<PresenceController, bool>? presenceCriteria,
        bool isOptional,
        SelectPieceReason reason,
        List<SelectPieceActivation>? storedResults,
        int numberOfPresence)
    {
        for (int i = 0; i < numberOfPresence; i++)
        {
            // The destruction is handed over as the prompt's response, so no step follows the
            // answer here.
            var prompt = CreateSelectPresenceActivation(
                source, spirit, reason, answered => DoAction(DestroyPiece(source, answered.SelectedPiece)), presenceCriteria, isOptional);
            // Noted before it is asked, so skipped prompts are in the list too; the caller has to
            // look at SelectedPiece.
            storedResults?.Add(prompt);
            yield return Run(ActivateExclusive(source, [prompt]));
        }
    }

    /// <summary>Answers the prompt with its first choice. It is never offered.</summary>
    private Handle ChooseUnasked(SelectLocationActivation prompt, List<SelectLocationActivation>? storedResults)
    {
        storedResults?.Add(prompt);
        prompt.AutoResolve();
        RemovePendingActivation(prompt);
        // This is a plain method, not a Routine: the prompt is already answered when it returns,
        // so a finished handle is enough to yield.
        return Handle.Done;
    }

    /// <summary>Whoever keeps the messages hears each of them once.</summary>
    private Routine TellNoChoices(BaseController? source, IEnumerable<SpiritController>? spirits, string criteriaDescription, List<MessageAction>? storedMessage)
    {
        string text = $"There were no {criteriaDescription} to select.";

        // Messages are recognised by their text, so different descriptions are each told. Without
        // a list the message is sent each time.
        if (storedMessage?.Exists(told => told.Message == text) ?? false)
            yield break;

        var message = SendMessage(source, text, spirits: spirits);
        yield return Run(DoAction(message));
        storedMessage?.Add(message);
    }

    private Routine TellChoicesRanOut(BaseController? source, IEnumerable<SpiritController>? spirits, string criteriaDescription, int numberOfPasses) =>
        DoAction(SendMessage(source, $"There were no {(numberOfPasses == 0 ? "" : "remaining ")}{criteriaDescription} to select.", spirits: spirits));
}
