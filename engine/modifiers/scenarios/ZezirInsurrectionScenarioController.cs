using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.Scenarios;

/// <summary>
/// The spirits win only when enough lands have no more towns and cities than Zezir; at terror level 4, all Zezir strike at once, and then it is
/// decided. Zezir that move deal damage. A destroyed city leaves a town near Zezir, a destroyed town an explorer. The spirits lose with fewer
/// than 2 Zezir for each of them.
/// </summary>
public sealed partial class ZezirInsurrectionScenarioController : ScenarioController
{
    private const string CoordinatedInsurrectionKey = "CoordinatedInsurrection";
    private const int FewestZezirPerSpirit = 2;
    private const int DamageOfInsurrection = 2;

    public ZezirInsurrectionScenarioController(GameController gameController, Scenario scenario)
        : base(gameController, scenario)
    {
        AddToAskList(AskType.AddExtraLoseCondition);
        AddToAskList(AskType.AddExtraWinCondition);
        AddToAskList(AskType.PreventInvadersDestroyedWinCondition);
        AddToAskList(AskType.ReplacesEnding);

        if (IsMidCoordinatedInsurrection)
            AddToAskList(AskType.PreventTerrorVictoryWinCondition);
    }

    public bool IsMidCoordinatedInsurrection
    {
        get => GetPropertyBool(CoordinatedInsurrectionKey);
        private set => SetPropertyBool(CoordinatedInsurrectionKey, value);
    }

    public override void AddTriggers()
    {
        base.AddTriggers();
        After<MoveAction>(
            _ => !Rules.IsGameOver && NumberOfZezir < FewestZezir,
            _ => EndGame(EndingResult.LoseScenario));
        Before<GameOverAction>(over => over.IsSuccessful && !AllowsEnding(over.EndingResult), CancelOtherVictory);
        AfterRuleAction(_ => HaveSpiritsWon(), _ => EndGame(EndingResult.WinScenario));
        FromLine(1, () => AfterRuleAction(DidZezirMove, ZezirDealDamageResponse));
        FromLine(2, () => LeaveBehind(PieceKind.City, PieceKind.Town));
        FromLine(3, () => LeaveBehind(PieceKind.Town, PieceKind.Explorer));
    }

    public override bool AllowsEnding(EndingResult ending) => !GameOverAction.IsWin(ending) || ending == EndingResult.WinScenario;

    public override bool? AskIfShouldReplaceEnding(EndingResult endingResult) => endingResult == EndingResult.WinTerrorVictory ? true : null;

    /// <summary>The test that follows the insurrection may decide the game for the spirits.</summary>
    public override Routine PerformReplacementEnding()
    {
        IsMidCoordinatedInsurrection = true;
        AddToAskList(AskType.PreventTerrorVictoryWinCondition);
        yield return Run(ByLine(Victory, 3, Rules.PerformRuleAction(this, _ => CoordinatedInsurrectionDamageAcrossIsland(), RuleActionType.ScenarioAction)));

        if (!Rules.IsGameOver)
            yield return Run(EndGame(EndingResult.LoseScenario));
    }

    /// <summary>From one land to another.</summary>
    public static bool DidZezirMove(GameAction gameAction) => FindZezirMoves(gameAction).Any();

    public static bool DidDestroy(GameAction gameAction, PieceKind kind) => FindDestroyed(gameAction, kind).Any();

    private int NumberOfZezir => Rules.IslandController.Zezir.Count();
    private int FewestZezir => FewestZezirPerSpirit * NumberOfSpirits;

    private static bool IsOverrun(LandController land) => land.NumberOfZezir < land.NumberOfTownsAndCities;

    /// <summary>One answer may end the game before the next.</summary>
    private void AfterRuleAction(Func<GameAction, bool> test, Func<GameAction, Routine> work) =>
        After<GameAction>(action => action.IsRuleAction && !Rules.IsGameOver && test(action), work);

    private bool HaveSpiritsWon() => Rules.TerrorLevel switch
    {
        1 => false,
        2 => !FindLandControllers(IsOverrun).Any(),
        _ => FindLandControllers(IsOverrun).Count() < NumberOfSpirits,
    };

    private void LeaveBehind(PieceKind destroyed, PieceKind left) => AfterRuleAction(
        action => DidDestroy(action, destroyed), action => AddToNearestLandWithZezir(action, destroyed, left));

    /// <summary>A sacrifice is a victory and a loss at once. Here the loss is what is left of it.</summary>
    private Routine CancelOtherVictory(GameOverAction over)
    {
        yield return Do(Rules.CancelAction(this, over));

        if (over.EndingResult == EndingResult.WinSacrificeVictory)
            yield return Run(EndGame(Rules.DoAllSpiritsHavePresenceOnIsland() ? EndingResult.LoseTooMuchBlight : EndingResult.LoseSpiritDestroyed));
    }

    private Routine CoordinatedInsurrectionDamageAcrossIsland()
    {
        var lands = Rules.FindLandControllers(this, land => land.HasZezir && land.HasInvaders(), includeOutOfPlay: true).ToList();

        if (!Rules.CanRavagesBeAutoResolved(lands, ignoreInvaderDamage: true))
        {
            yield return Run(StrikeInLands(lands, "lands with {Zezir} and Invaders", CoordinatedInsurrectionDamageInLand));
            yield break;
        }

        foreach (var land in lands)
            yield return Run(CoordinatedInsurrectionDamageInLand(this, land));
    }

    private Routine CoordinatedInsurrectionDamageInLand(BaseController source, LandController land) =>
        Strike(source, land, [.. land.Zezir], DamageOfInsurrection);

    private Routine ZezirDealDamageResponse(GameAction action)
    {
        var moves = FindZezirMoves(action).ToList();
        var moved = moves.Select(move => move.Zezir).ToHashSet();
        var lands = moves.Select(move => move.To).Distinct().Where(land => land.HasInvaders() && land.Zezir.Any(moved.Contains)).ToList();

        if (lands.Count > 0)
            yield return Run(StrikeInLands(
                lands, "lands where {Zezir} moved", (source, land) => Strike(source, land, [.. land.Zezir.Where(moved.Contains)], damage: 1, action)));
    }

    /// <summary>In all of the lands, one after the other as the players like.</summary>
    private Routine StrikeInLands(List<LandController> lands, string description, Func<BaseController, LandController, Routine> strike) =>
        Rules.SelectLocationsAndDoAction(
            this,
            lands.Contains,
            (source, land) => strike(source, (LandController)land),
            SelectLocationReason.DealDamage,
            eliminateOptions: true,
            criteriaDescription: description);

    private Routine Strike(BaseController source, LandController land, List<IslandPieceController> zezir, int damage, GameAction? sourceAction = null)
    {
        var damageBySource = new OrderedDictionary<DamageSourceController, int> { [this] = 0 };

        foreach (var one in zezir)
            damageBySource[one] = damage;

        return Rules.DistributeDamage(
            source, damageSources: null, damage * zezir.Count, land, sourceAction: sourceAction, damageAmountsBySource: damageBySource);
    }

    private Routine AddToNearestLandWithZezir(GameAction action, PieceKind destroyed, PieceKind left)
    {
        var reason = left == PieceKind.Explorer ? SelectLocationReason.AddingExplorer : SelectLocationReason.AddingTown;

        foreach (var ruins in FindDestroyed(action, destroyed).GroupBy(land => land).ToList())
        {
            // A board that has fallen may have cut the land off from all Zezir.
            List<LandController> nearest = [.. Rules.FindNearestLands(this, ruins.Key, land => land.HasZezir, out _)];

            if (nearest.Count == 1)
                yield return Run(Rules.AddPieces(this, nearest[0], ruins.Count(), left));
            else if (nearest.Count > 1)
                for (int i = 0; i < ruins.Count(); i++)
                    yield return Run(InOneOf(nearest, reason, "lands close to {Zezir}", AddOne(left)));
        }
    }

    /// <summary>From one land to another, each move once.</summary>
    private static IEnumerable<(IslandPieceController Zezir, LandController To)> FindZezirMoves(GameAction action) =>
        FindOwnSubActions<MoveAction>(action)
            .SelectMany(move => move.MovementsBetweenLands)
            .Where(movement => movement.Piece.IsZezir)
            .Select(movement => ((IslandPieceController)movement.Piece, movement.To));

    /// <summary>Where pieces of the kind have fallen, a land once for each of them. What falls with its whole board leaves nothing behind.</summary>
    private static IEnumerable<LandController> FindDestroyed(GameAction action, PieceKind kind) =>
        FindOwnSubActions<DestroyPiecesAction>(action)
            .Where(destroy => destroy.SourceController is not DestroyBoardAction)
            .SelectMany(destroy => destroy.PiecesBeingDestroyed
                .Where(kind.Includes)
                .Select(piece => destroy.PieceFromLocations[piece]))
            .OfType<LandController>();

    /// <summary>Without those of a rule action within the action: that one is followed by answers of its own.</summary>
    private static IEnumerable<T> FindOwnSubActions<T>(GameAction action)
        where T : GameAction =>
        action.SubActions.OfType<T>().Where(part => part.IsSuccessful && part.FindTypeInSourceChain<GameAction>().Find(cause => cause.IsRuleAction) == action);
}
