using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.Scenarios;

/// <summary>
/// From the end of the first turn on, the invaders win with a town or city in an inner land. In the set-up, all towns go, an explorer and presence
/// come to the inner lands, and each spirit gains a major and a minor power.
/// </summary>
public sealed class GuardTheIslesHeartScenarioController(GameController gameController, Scenario scenario) : ScenarioController(gameController, scenario)
{
    private const int NumberOfUsualInnerLand = 7;

    public IEnumerable<LandController> InnerLands => ScenarioLands;
    public override bool HasAfterSetupAdjustments => true;
    public override string? NameOfLands => "Inner Land";

    private bool IsFirstTurn => Rules.TurnIndex == 0;

    public override void AddTriggers()
    {
        base.AddTriggers();
        After<GameAction>(
            _ => !Rules.IsGameOver && !IsFirstTurn && InnerLands.Any(IsSettled),
            GameOverResponse);
    }

    public override bool IsLostWith(IslandPieceType piece, LandController land) =>
        piece is IslandPieceType.Town or IslandPieceType.City && InnerLands.Contains(land);

    public override LossCount? CountLoss()
    {
        List<LandController> settled = [.. InnerLands.Where(IsSettled)];

        if (settled.Count > 0)
            return CountIn(names => IsFirstTurn ? $"Clear {names} this turn" : $"Town or City in {names}", isNear: true, settled);

        // Nobody builds any more.
        if (Rules.IsGameOver)
            return null;

        List<LandController> sites = [.. InnerLands.Intersect(Rules.FindStateControllers(static _ => true).SelectMany(Rules.FindBuildingSites))];
        return sites.Count == 0 ? null : CountIn(static names => $"Build threatens {names}", isNear: true, sites);
    }

    /// <summary>What is built in the first turn may stand until it ends. Its slow powers come after its Build: the next one belongs to the second turn.</summary>
    public override LossAhead? FindLossIn(StateController step)
    {
        List<LandController> lands = [.. step.IsTimePasses ? InnerLands.Where(land => IsFirstTurn && IsSettled(land)) : InnerLands.Intersect(Rules.FindBuildingSites(step))];
        bool isLostWithTurn = IsFirstTurn && (!Rules.IsTurnEnding || lands.Exists(IsSettled));
        return lands.Count == 0 ? null : new(isLostWithTurn ? FindStateController(StateType.TimePasses)! : step, lands, $"{{Town}}/{{City}} in an Inner Land: {Name(lands)}.");
    }

    public Routine GameOverResponse(GameAction gameAction) => EndGame(EndingResult.LoseScenario);

    public override Routine MakeAfterSetupAdjustments() => Rules.AddOrExecuteStartOfGameRoutine(DoStartOfGameSetup());

    /// <summary>Marks an inner land.</summary>
    public override Routine PerformScenarioUniqueAction(LocationController? location)
    {
        if (location is LandController land)
            Scenario.AddScenarioLand(land.Land);

        yield break;
    }

    private static bool IsSettled(LandController land) => land.NumberOfTownsAndCities > 0;

    private Routine DoStartOfGameSetup()
    {
        yield return Run(SetupInnerLands());
        yield return Run(ByLine(SetupChangesBody, 3, ReplaceInvaders()));
        yield return Run(ByLine(SetupChangesBody, 4, MovePresenceInland()));
        yield return Run(ByLine(SetupChangesBody, 5, GainTopCards()));
    }

    private Routine ReplaceInvaders()
    {
        yield return Do(Rules.RemoveIslandPieces(this, FindLandControllers().SelectMany(land => land.Towns).ToList()));
        yield return Do(Rules.AddIslandPieces(this, IslandPieceType.Explorer, InnerLands.ToList(), 1));
    }

    private Routine GainTopCards()
    {
        foreach (var spirit in SpiritControllers)
        {
            yield return Run(GainTopCard(spirit, Rules.MajorPowerDeck));
            yield return Run(GainTopCard(spirit, Rules.MinorPowerDeck));
        }
    }

    private Routine SetupInnerLands()
    {
        var boards = Rules.IslandController.IslandBoardControllers;

        if (boards.Count >= 3 && !Rules.IslandController.IsUsingDefaultLayout)
        {
            yield return Run(Rules.SelectLocationsAndDoAction(
                this,
                location => location is LandController { IsLandInPlay: true, IsOcean: false },
                (_, land) => Mark(land),
                SelectLocationReason.InnerLand,
                numberOfLocations: NumberOfSpirits,
                eliminateOptions: true,
                criteriaDescription: "lands"));
            yield break;
        }

        foreach (var board in boards)
        {
            int number = Rules.IslandController.GetCornerLands(board).FirstOrDefault()?.LandNumber ?? NumberOfUsualInnerLand;
            yield return Run(Mark(board.LandControllers.First(land => land.LandNumber == number)));
        }
    }

    private Routine Mark(LocationController land) => Rules.DoAction(Rules.DoScenarioUniqueAction(this, land));

    /// <summary>Who has the least choice comes first, then who is nearest. An inner land that a spirit has entered is no longer open to the others.</summary>
    private Routine MovePresenceInland()
    {
        List<SpiritController> waiting = [.. SpiritControllers];
        List<LandController> taken = [];

        while (waiting.Count > 0)
        {
            var (spirit, lands, _) = waiting
                .Select(spirit => (Spirit: spirit, Lands: GetNearestInnerLandForSpirit(spirit, out int distance, taken), Distance: distance))
                .MinBy(choice => (choice.Lands.Count, choice.Distance));
            _ = waiting.Remove(spirit);
            yield return Run(AddSpiritPresenceToInnerLand(spirit, lands, taken));
        }
    }

    private List<LandController> GetNearestInnerLandForSpirit(SpiritController spirit, out int shortestDistance, List<LandController> excludeLands)
    {
        var distances = InnerLands.Except(excludeLands).Select(land => (Land: land, Distance: GetDistanceFromBoard(spirit, land))).ToList();
        int shortest = distances.Min(entry => entry.Distance) ?? int.MaxValue;
        shortestDistance = shortest;
        return [.. distances.Where(entry => entry.Distance == shortest).Select(entry => entry.Land)];
    }

    /// <summary>None when there is no way.</summary>
    private int? GetDistanceFromBoard(SpiritController spirit, LandController innerLand) =>
        FindNearestLandsOnBoard(spirit, innerLand, _ => true, out int distance).Count > 0 ? distance : null;

    private IReadOnlyList<LandController> FindNearestLandsOnBoard(
        SpiritController spirit, LandController innerLand, Func<LandController, bool> criteria, out int distance) =>
        Rules.FindNearestLands(this, innerLand, land => land.OwnerBoard == spirit.StartingIslandBoardController && criteria(land), out distance);

    private Routine AddSpiritPresenceToInnerLand(SpiritController spirit, List<LandController> innerLands, List<LandController> selectedInnerLands)
    {
        var destinations = innerLands.FindAll(CanEnter);

        if (destinations.Count == 0)
            destinations = [.. innerLands.SelectMany(land => FindNearestLandsOnBoard(spirit, land, CanEnter, out _)).Distinct()];

        if (destinations.Count == 0)
        {
            Log.Warning($"{spirit.Title} can't come near any inner land.");
            yield break;
        }

        var prompt = Rules.CreateMovePresenceActivation(
            this, spirit, range: null, destinations.Contains, isGrowthIcon: false, ignoreLandTypeRestrictions: false, presenceCriteria: null,
            isOptional: false, allowRepositioning: true);
        yield return Run(Rules.ActivateExclusive(this, [prompt]));

        if (prompt.SelectedDestination is LandController entered)
            selectedInnerLands.Add(entered);

        bool CanEnter(LandController land) => spirit.CanMovePresenceToLand(this, land, ignoreLandTypeRestrictions: false);
    }

    private Routine GainTopCard(SpiritController spirit, LocationController deck) => Rules.GainPowerCard(
        this, spirit, deck.TopCard as PowerCardController, unselectedPowerCards: null, deck, forgetIfMajor: false, isGrowthIcon: false,
        storedResultsGainPower: null);
}
