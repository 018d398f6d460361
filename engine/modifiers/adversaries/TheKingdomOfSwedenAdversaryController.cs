/*
 * Runs the rules of this adversary through triggers, questions and one set-up step. The
 * constructor signs up for the questions, and AddTriggers hooks into explores and blight;
 * FromLevel ties the later rules to their level. The escalation is no routine of its own but an
 * answer to each explore. Two rules share the blight of a ravage: one raises its amount before it
 * is added, the other looks at the result afterwards.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.Adversaries;

/// <summary>
/// Escalation: in each explored land with at least as many invaders as Zezir, 1 town replaces 1 Zezir. From level 1 on, a ravage with 6 damage
/// to the land adds 1 more blight; from level 3 on, towns and cities deal more damage; from level 4 on, a card of the set-up brings 1 town to
/// each board; from level 5 on, a ravage that adds blight also adds 1 town next to it.
/// </summary>
public sealed class TheKingdomOfSwedenAdversaryController : AdversaryController
{
    /// <summary>
    /// Reaching it is enough: 5 damage does nothing, 6 adds the blight. The message in
    /// AddExtraBlightResponse spells the number out and has to change with it.
    /// </summary>
    private const int DamageOfHeavyMining = 6;

    public TheKingdomOfSwedenAdversaryController(GameController gameController, Adversary adversary)
        : base(gameController, adversary)
    {
        // Asked at all levels, though the answer is null, meaning no opinion, below level 5. The
        // damage question is signed up for only when it can matter.
        AddToAskList(AskType.PreventsAutoResolvingRavage);
        FromLevel(3, () => AddToAskList(AskType.DamageAmountAdjustment));
    }

    /// <summary>
    /// The trigger on ExploreAction does the work land by land, so a separate routine would have
    /// nothing left to do.
    /// </summary>
    public override bool ShouldRunEscalationRoutine => false;

    public override void AddTriggers()
    {
        base.AddTriggers();
        After<ExploreAction>(
            IsZezirLured, explore => Rules.PerformRuleAction(this, _ => ReplaceZezirWithTownResponse(explore), RuleActionType.InvaderAction));
        // Before, because the amount can still be raised then. The other trigger comes After,
        // because it needs to know how much blight really arrived.
        FromLevel(1, () => Before<AddBlightAction>(IsHeavyMining, AddExtraBlightResponse));
        FromLevel(5, () => After<AddBlightAction>(IsBlightOfRavage, AddAdjacentTownResponse));
    }

    public override int? AskForDamageAmountAdjustment(DamageSourceController damageSource)
    {
        // Levels without an opinion answer null, and OfType drops them: null, 1 and 1 give 2. If
        // nobody answers, the result stays null instead of becoming 0.
        var answers = AdversaryLevelControllers.Select(level => level.AskForDamageAmountAdjustment(damageSource)).OfType<int>().ToList();
        return answers.Count > 0 ? answers.Sum() : null;
    }

    /// <summary>The towns of the first ravages decide what happens in the next ones.</summary>
    public override bool? AskIfPreventsAutoRavage(List<LandController> landsToRavage) => IsAtLeastLevel(5) ? false : null;

    public override Routine PerformAdditionalInvaderSetup()
    {
        // Without an invader card on top there is nothing to name the lands, so no town is added
        // either.
        if (!IsAtLeastLevel(4) || Rules.ExploreSlot.TopCard is not InvaderCardController card)
            yield break;

        yield return Do(Rules.MoveCard(this, card, Rules.DiscardSlot, MoveCardReason.AdversarySetup));
        // The routine may run later than this line. It keeps the card itself, since the explore
        // slot no longer holds it after the move.
        yield return Run(Rules.AddOrExecuteStartOfGameRoutine(ByLevel(4, OnEachBoard(
            board => FindLandsWithFewestInvaders(board, card), SelectLocationReason.AddingTown, "lands with the least invaders", AddOne(PieceKind.Town)))));
    }

    private IEnumerable<LandController> FindLandsWithFewestInvaders(IslandBoardController board, InvaderCardController card)
    {
        var lands = board.LandControllers.Where(land => Rules.IsLandInPlay(this, land) && GameController.DoesCardNameLand(card, land, this)).ToList();
        // All lands that tie remain: with 0, 0 and 2 invaders the first two are offered. If the
        // card names no land on the board, Min is never evaluated and the result is empty.
        return lands.Where(land => land.NumberOfInvaders == lands.Min(other => other.NumberOfInvaders));
    }

    /// <summary>
    /// A tie is enough: 2 invaders replace one of 2 Zezir, 1 invader doesn't. HasZezir also
    /// guarantees the first element that ReplaceZezirWithTownResponse takes.
    /// </summary>
    private static bool IsZezirLured(ExploreAction explore) =>
        explore is { ExploreSlotInvaderCard.Escalation: true, LandTargetForInvaderAction: { HasZezir: true } land }
        && land.NumberOfInvaders >= land.NumberOfZezir;

    private Routine ReplaceZezirWithTownResponse(ExploreAction explore)
    {
        List<IslandPieceController> zezir = [.. explore.LandTargetForInvaderAction.Zezir];

        // Identical pieces leave nothing to choose, so the player is asked only when the Zezir
        // differ.
        return Rules.AreAllPiecesTheSame(zezir)
            ? Replace(this, zezir[0])
            : Rules.SelectPiecesAndDoAction(
                this, zezir.Contains, Replace, SelectPieceReason.ReplacePiece, numberOfPieces: 1, criteriaDescription: "Zezir", eliminateOptions: true);
    }

    private Routine Replace(BaseController source, PieceController zezir) => Rules.DoAction(Rules.ReplacePieces(source, zezir, IslandPieceType.Town, 1));

    private bool IsHeavyMining(AddBlightAction blight) =>
        blight is { IsFromCascade: false, SourceRavageAction: not null, SourceDealDamageAction: { } damage }
        && damage.GetAmountOfDamageDealtToLand() >= DamageOfHeavyMining
        && Rules.CanLandBeBlighted(blight.LandDestination);

    private Routine AddExtraBlightResponse(AddBlightAction blight)
    {
        // Raises the amount of the action that is under way and starts no second one, so the level
        // 5 rule still sees a single action and adds one town, not two.
        blight.AddBlight(1);
        yield return Tell(
            "<b>Heavy Mining:</b> The Invaders strip the land bare! They dealt 6 or more damage during Ravage, so an extra {Blight} is added.");
    }

    private static bool IsBlightOfRavage(AddBlightAction blight) =>
        blight is { IsFromCascade: false, AmountOfBlightActuallyAdded: > 0, SourceRavageAction: not null };

    private Routine AddAdjacentTownResponse(AddBlightAction blight)
    {
        List<LandController> lands = [.. blight.LandDestination.GetAdjacentLands(this).Where(land => land.NumberOfTownsAndCities == 0)];

        // Without a land to choose from, the rule ends silently.
        if (lands.Count > 0)
            yield return Run(InOneOf(lands, SelectLocationReason.AddingTown, "adjacent lands without {Town}/{City}", AddOne(PieceKind.Town)));
    }
}
