/*
 * Runs effects in which the spirits act one after another, each in a land of their choice.
 * Removing, replacing, pushing, gathering and adding tokens all go through
 * EachPlayerSelectsLandAndPerformsAction: they give it a test for the lands on offer and a routine
 * to run in the chosen one. That method asks through ActivateSelectEffect, selects the land,
 * performs the action, as a rule action if a type is given, and then decides whether the next
 * spirit gets a turn. Dealing damage has its own loop, because a skip there must not end the
 * effect and a land is used up once it was hit. State that spans the players, such as the lands
 * already chosen or the count of removed pieces, lives in locals that the nested functions
 * capture.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// "Each player chooses a land, and there ...": the spirits are served in their order.
public partial class GameController
{
    /// <summary>Who doesn't take the land that is asked for ends the effect for those that follow. Refusing the effect itself doesn't.</summary>
    public Routine EachPlayerSelectsLandAndPerformsAction(
        BaseController source,
        Func<SpiritController, LandController, bool> landCritieria,
        Func<BaseController, SpiritController, LandController, Routine> actionToPerform,
        SelectLocationReason reason,
        bool isOptional,
        List<SelectLocationActivation>? storedResultsLocation = null,
        bool eliminateOptions = false,
        Func<Routine?>? performAfterSelection = null,
        RuleActionType? ruleActionType = null,
        string criteriaDescription = "lands",
        Effect? alternateEffect = null,
        string? baseEffectDescription = null)
    {
        // Shared by all spirits. It is filled on each choice but consulted only with
        // eliminateOptions, where a land taken by the first spirit is no longer offered to the
        // second.
        var chosenLands = new List<LandController>();
        var messages = new List<MessageAction>();

        foreach (var spirit in SpiritControllers)
        {
            // Only SelectLand gets this list. It stays empty when the spirit refuses the effect or
            // takes the alternate one, which is how the check at the end of the loop tells a
            // refused effect from a refused land.
            var skips = new List<bool>();
            var selectLand = new Effect(this, baseEffectDescription ?? $"Perform actions in {criteriaDescription}", () => SelectLand(spirit, skips));
            List<Effect> effects = alternateEffect == null ? [selectLand] : [selectLand, alternateEffect];

            // Without an alternate the flag is off even if isOptional is set: the single effect
            // then runs unasked, and the player declines at the choice of land instead. With an
            // alternate, an optional effect can be refused as a whole, and the loop goes on to the
            // next spirit.
            yield return Run(ActivateSelectEffect(source, spirit, effects, isOptional && effects.Count == 2));

            // This comes before the check for skips, so the callback also runs after a turn in
            // which the land was refused. It may return null when it has work to do but no routine
            // to run.
            if (performAfterSelection?.Invoke() is { } next)
                yield return Run(next);

            if (skips.Contains(true))
                yield break;
        }

        // Each spirit starts a selection of its own, so the test against chosenLands is what
        // carries the elimination from one spirit to the next. The cast to LandController holds
        // because the criterion lets nothing else through.
        Routine SelectLand(SpiritController spirit, List<bool> skips) => SelectLocationsAndDoAction(
            source,
            location => location is LandController land
                && IsLandInPlay(source, land)
                && !(eliminateOptions && chosenLands.Contains(land))
                && landCritieria(spirit, land),
            (prompt, location) => ActInLand(prompt, spirit, (LandController)location),
            reason,
            storedResultsLocation,
            numberOfLocations: 1,
            decisionMakers: [spirit],
            isOptional: isOptional,
            eliminateOptions: eliminateOptions,
            storedSkips: skips,
            criteriaDescription: criteriaDescription,
            storedMessage: messages);

        // The action gets the prompt as its source, or the rule action if a type was given.
        Routine ActInLand(BaseController prompt, SpiritController spirit, LandController land)
        {
            // This is no iterator, so the land is recorded as soon as the method is called, before
            // the action takes its first step. It counts as chosen even if the action then does
            // nothing.
            chosenLands.Add(land);
            return ruleActionType is { } type
                ? PerformRuleAction(prompt, ruleAction => actionToPerform(ruleAction, spirit, land), type)
                : actionToPerform(prompt, spirit, land);
        }
    }

    /// <summary>
    /// The first of these that is given says how much each player removes: the number of pieces, the numbers for the kinds (all pieces
    /// are then of the same kind), or the amount of health. Without any it is one piece.
    /// </summary>
    public Routine EachPlayerRemovesIslandPieces(
        BaseController source,
        Func<SpiritController, IslandPieceController, bool> pieceCriteria,
        int? numberOfPieces = null,
        Func<SpiritController, LandController, int>? amountOfHealth = null,
        IReadOnlyDictionary<IslandPieceType, int>? numbersOfTypesToRemove = null,
        bool isOptional = false,
        RuleActionType? ruleActionType = null,
        Func<SpiritController, LandController, bool>? landCriteria = null,
        bool eliminateOptions = false,
        string landCriteriaDescription = "lands",
        string pieceCriteriaDescription = "pieces",
        Effect? alternateEffect = null)
    {
        // One object serves all players, since the tests for lands and pieces both read it.
        // PrepareForNextPlayer has to reset it after each turn, or the pieces of one player would
        // count against the next.
        var removal = new PieceRemoval(numberOfPieces, numbersOfTypesToRemove, amountOfHealth);

        // A land is offered only if it holds a piece that this spirit may remove. The optional
        // flag goes both to the choice of land and to the choice of pieces in it.
        return EachPlayerSelectsLandAndPerformsAction(
            source,
            (spirit, land) => (landCriteria?.Invoke(spirit, land) ?? true)
                && land.IslandPieceControllersInPlay.Any(piece => CanBeRemoved(spirit, land, piece)),
            RemovePieces,
            SelectLocationReason.RemovingInvaders,
            isOptional,
            storedResultsLocation: null,
            eliminateOptions,
            PrepareForNextPlayer,
            ruleActionType,
            landCriteriaDescription,
            alternateEffect,
            $"Remove {pieceCriteriaDescription} from {landCriteriaDescription}");

        // The same test decides which lands are offered and which pieces can be picked in them.
        // Keep the two together: a land that passes on looser terms could leave the player with
        // nothing to pick.
        bool CanBeRemoved(SpiritController spirit, LandController land, IslandPieceController piece) =>
            pieceCriteria(spirit, piece) && removal.Allows(spirit, land, piece);

        // When the allowance depends on the pieces removed so far, the criterion is tested again
        // and the number is worked out anew during the selection; otherwise the number given at
        // the start stands.
        Routine RemovePieces(BaseController landSource, SpiritController spirit, LandController land) => SelectPiecesAndDoAction(
            landSource,
            piece => piece is IslandPieceController islandPiece && piece.IsInLand(land) && CanBeRemoved(spirit, land, islandPiece),
            RemovePiece,
            SelectPieceReason.RemovePiece,
            numberOfPieces: removal.NumberOfPieces,
            isOptional: isOptional,
            reevaluateCriteria: removal.DependsOnPieces,
            criteriaDescription: pieceCriteriaDescription,
            dynamicNumberOfPieces: removal.DependsOnPieces ? (_, _) => removal.GetNewNumberOfPieces(spirit, land) : null,
            eliminateOptions: true);

        Routine RemovePiece(BaseController prompt, PieceController piece)
        {
            // The piece is counted when this method is called, before the routine that removes it
            // has run, so it is still as it was in the land. The cast holds because the criterion
            // in RemovePieces admits only island pieces.
            removal.Count((IslandPieceController)piece);
            return DoAction(RemoveIslandPieces(prompt, [piece]));
        }

        // Returning null tells the loop that there is nothing to run; the reset is the whole
        // purpose.
        Routine? PrepareForNextPlayer()
        {
            removal.Reset();
            return null;
        }
    }

    public Routine EachPlayerReplacesIslandPieces(
        BaseController source,
        Func<SpiritController, IslandPieceController, bool> pieceCriteria,
        int? numberOfPieces,
        Func<IslandPieceController, IslandPieceType> pieceTypeToReplaceWith,
        Func<IslandPieceController, int> numberOfPiecesToReplaceWith,
        bool isOptional,
        RuleActionType? ruleActionType,
        Func<LandController, bool>? landCriteria,
        string landCriteriaDescription,
        string pieceCriteriaDescription)
    {
        // eliminateOptions keeps its default of false for the lands, so a second player may choose
        // the same land as long as it still holds a matching piece.
        return EachPlayerSelectsLandAndPerformsAction(
            source,
            (spirit, land) => (landCriteria?.Invoke(land) ?? true) && land.IslandPieceControllersInPlay.Any(piece => pieceCriteria(spirit, piece)),
            ReplacePiecesInLand,
            SelectLocationReason.ReplacingInvaders,
            isOptional,
            ruleActionType: ruleActionType,
            criteriaDescription: landCriteriaDescription,
            baseEffectDescription: $"Replace {pieceCriteriaDescription} in {landCriteriaDescription}");

        // Without a number, one piece is replaced.
        Routine ReplacePiecesInLand(BaseController landSource, SpiritController spirit, LandController land) => SelectPiecesAndDoAction(
            landSource,
            piece => piece is IslandPieceController islandPiece && piece.IsInLand(land) && pieceCriteria(spirit, islandPiece),
            (prompt, piece) => Replace(prompt, (IslandPieceController)piece),
            SelectPieceReason.ReplacePiece,
            numberOfPieces: numberOfPieces ?? 1,
            isOptional: isOptional,
            criteriaDescription: pieceCriteriaDescription,
            eliminateOptions: true);

        // Type and number are asked for each picked piece, while it is still there. One call can
        // thus turn a city into one town and a town into two explorers.
        Routine Replace(BaseController prompt, IslandPieceController piece) =>
            DoAction(ReplacePieces(prompt, piece, pieceTypeToReplaceWith(piece), numberOfPiecesToReplaceWith(piece)));
    }

    /// <summary>Each land takes damage once. Skipping leaves the other players their turn. Without sources, the choosing spirit deals the damage.</summary>
    public Routine EachPlayerDealsDamageInLand(
        BaseController source,
        Func<LandController, bool> landCriteria,
        Func<LandController, int> amountOfDamage,
        bool isOptional,
        Func<LandController, IEnumerable<DamageSourceController>>? damageSources,
        RuleActionType ruleActionType)
    {
        // The lands are found once, at the start. One that begins to match during the effect is
        // not added, and one that stops matching is still offered.
        var lands = FindLandControllers(source, landCriteria).ToList();

        foreach (var spirit in SpiritControllers)
        {
            // With three spirits and two lands, both of them hit, the third spirit is not asked at
            // all.
            if (lands.Count == 0)
                yield break;

            // A new list for each spirit, so that a skip can't be mistaken for the answer of the
            // spirit before.
            var prompts = new List<SelectLocationActivation>();
            yield return Run(ActivateSelectLocation(
                source,
                [spirit],
                lands,
                SelectLocationReason.DealDamage,
                prompts,
                isOptional: isOptional,
                associatedAmount: location => amountOfDamage((LandController)location)));

            // No land means that the choice was skipped. The land list is unchanged, so the next
            // spirit has the same options.
            if (GetSelectedLand(prompts) is not { } land)
                continue;

            // The spirit also steps in when the delegate returns null, but not when it returns an
            // empty sequence. No criteria are given, so DistributeDamage hits only invaders in
            // this land. Several sources don't multiply the damage: with two sources and an amount
            // of 3, each is entered with 3, while the amount to spread stays 3 before any
            // increase.
            yield return Run(PerformRuleAction(
                source, ruleAction => DistributeDamage(ruleAction, damageSources?.Invoke(land) ?? [spirit], amountOfDamage(land), land), ruleActionType));
            // The land is used up even if the amount was 0 and DistributeDamage dealt nothing.
            lands.Remove(land);
        }
    }

    /// <summary>
    /// Without pushToLandCriteria null is passed on rather than a wrapper, so that ActivatePush
    /// falls back to accepting all adjacent lands; a wrapper around null would fail when called.
    /// Otherwise the wrapper binds the spirit and the land pushed from, which ActivatePush doesn't
    /// supply to its criterion.
    /// </summary>
    public Routine EachPlayerPushesIslandPieces(
        BaseController source,
        Func<SpiritController, PieceController, bool> pieceCriteria,
        int? minNumberOfPieces,
        int? maxNumberOfPieces,
        RuleActionType? ruleActionType,
        bool isOptional,
        bool eliminateOptions,
        Func<SpiritController, LandController, bool>? targetLandCriteria,
        Func<SpiritController, LandController, LandController, bool>? pushToLandCriteria,
        string criteriaDescription) =>
        EachPlayerSelectsLandAndPerformsAction(
            source,
            (spirit, land) => (targetLandCriteria?.Invoke(spirit, land) ?? true)
                && land.IslandPieceControllersInPlay.Any(piece => pieceCriteria(spirit, piece)),
            (landSource, spirit, land) => ActivatePush(
                landSource,
                spirit,
                land,
                piece => pieceCriteria(spirit, piece),
                minNumberOfPieces,
                maxNumberOfPieces,
                pushToLandCriteria: pushToLandCriteria == null ? null : destination => pushToLandCriteria(spirit, land, destination)),
            SelectLocationReason.Push,
            isOptional,
            eliminateOptions: eliminateOptions,
            ruleActionType: ruleActionType,
            criteriaDescription: criteriaDescription,
            baseEffectDescription: $"Push pieces from {criteriaDescription}");

    public Routine EachPlayerGathersIslandPieces(
        BaseController source,
        Func<SpiritController, LandController, IslandPieceController, bool> gatherPieceCriteria,
        int? minNumberOfPieces,
        int? maxNumberOfPieces,
        RuleActionType? ruleActionType,
        bool isOptional,
        bool eliminateOptions,
        Func<SpiritController, LandController, bool>? targetLandCriteria,
        string criteriaDescription)
    {
        // The chosen land is the one gathered into, so the test looks for pieces in its neighbours
        // and not in the land itself.
        return EachPlayerSelectsLandAndPerformsAction(
            source,
            (spirit, land) => (targetLandCriteria?.Invoke(spirit, land) ?? true)
                && land.GetAdjacentLands(source).Any(adjacent => adjacent.IslandPieceControllersInPlay.Any(piece => CanBeGathered(spirit, land, piece))),
            (landSource, spirit, land) => ActivateGather(
                landSource, spirit, land, piece => CanBeGathered(spirit, land, piece), minNumberOfPieces, maxNumberOfPieces),
            SelectLocationReason.Gather,
            isOptional,
            eliminateOptions: eliminateOptions,
            ruleActionType: ruleActionType,
            criteriaDescription: criteriaDescription,
            baseEffectDescription: $"Gather pieces to {criteriaDescription}");

        // ActivateGather looks through pieces of all kinds; those that are not island pieces are
        // turned down here before gatherPieceCriteria is asked.
        bool CanBeGathered(SpiritController spirit, LandController land, PieceController piece) =>
            piece is IslandPieceController islandPiece && gatherPieceCriteria(spirit, land, islandPiece);
    }

    /// <summary>A strife goes onto an invader that the player picks.</summary>
    public Routine EachPlayerAddsTokens(
        BaseController source, TokenType tokenType, int numberOfTokens, Func<SpiritController, LandController, bool> landCriteria, string landCriteriaDescription) =>
        EachPlayerSelectsLandAndPerformsAction(
            source,
            landCriteria,
            (prompt, _, land) => tokenType == TokenType.Strife
                ? AddStrifes(prompt, land, numberOfTokens, allowRepeats: true)
                : DoAction(AddTokens(source, tokenType, [land], numberOfTokens)),
            tokenType switch
            {
                TokenType.Beast => SelectLocationReason.AddingBeast,
                TokenType.Wild => SelectLocationReason.AddingWild,
                TokenType.Disease => SelectLocationReason.AddingDisease,
                TokenType.Strife => SelectLocationReason.AddingStrife,
                _ => SelectLocationReason.AddingToken,
            },
            isOptional: false,
            criteriaDescription: landCriteriaDescription);
}
