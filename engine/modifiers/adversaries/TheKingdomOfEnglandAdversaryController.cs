using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.Adversaries;

/// <summary>
/// The invaders win with 7 towns and cities in one land. Escalation: on each board with towns or cities, build in the land with the most of
/// them. From level 1 on, they also build in matching lands without invaders, if the adjacent lands have 2 towns and cities in all.
/// </summary>
public sealed class TheKingdomOfEnglandAdversaryController : AdversaryController
{
    private const int SizeOfCapital = 7, SizeOfRival = 5;
    private static readonly StateType[] StepsThatBuild = [StateType.HighImmigration, StateType.Ravage, StateType.Build];

    public TheKingdomOfEnglandAdversaryController(GameController gameController, Adversary adversary)
        : base(gameController, adversary) => FromLevel(1, () => AddToAskList(AskType.ShouldBuildInLand));

    public override void AddTriggers()
    {
        base.AddTriggers();
        After<MoveAction>(
            _ => !Rules.IsGameOver && FindLandControllers(static land => land.NumberOfTownsAndCities >= SizeOfCapital).Any(),
            _ => EndGame(EndingResult.LoseAdversary));
    }

    public override bool IsLostWith(IslandPieceType piece, LandController land) =>
        piece is IslandPieceType.Town or IslandPieceType.City && land.NumberOfTownsAndCities + 1 >= SizeOfCapital;

    public override LossCount? CountLoss()
    {
        var settled = FindLandControllers(static land => land.NumberOfTownsAndCities > 0).ToList();
        int most = settled.Count == 0 ? 0 : settled.Max(static land => land.NumberOfTownsAndCities);
        var lands = settled.FindAll(land => land.NumberOfTownsAndCities == most);
        return most == 0 ? null : CountIn(names => $"{most} of {SizeOfCapital} {{Town}}/{{City}}{Each(lands)} in\u00A0{names}", most >= SizeOfRival, lands);
    }

    /// <summary>What is built in the steps before counts, too.</summary>
    public override LossAhead? FindLossIn(StateController step)
    {
        var sites = (step.IsExplore ? FindCharterSites(step) : Rules.FindBuildingSites(step)).ToList();
        var earlier = StepsThatBuild.TakeWhile(type => type != step.StateType).Select(FindStateController).OfType<StateController>().SelectMany(Rules.FindBuildingSites);
        List<LandController> lands = [.. sites.Concat(earlier).GroupBy(static land => land).Where(IsCapital).Select(static land => land.Key).Where(sites.Contains)];
        return lands.Count == 0 ? null : new(step, lands, $"{Name(lands)} may have {SizeOfCapital} {{Town}}/{{City}}{Each(lands)}.");

        static bool IsCapital(IGrouping<LandController, LandController> sites) => sites.Key.NumberOfTownsAndCities + sites.Count() >= SizeOfCapital;
    }

    public override bool? AskIfShouldBuildInLand(LandController land) =>
        !land.HasInvaders() && land.GetAdjacentLands(this).Sum(adjacent => adjacent.NumberOfTownsAndCities) >= 2 ? true : null;

    public override Routine Escalation() => OnEachBoard(
        FindMostSettledLands,
        SelectLocationReason.BuildingInLand,
        "lands with the most {Town}/{City}",
        (source, land) => Rules.BuildInLands(source, invaderCard: null, [land]));

    /// <summary>Without it the lands could be taken together.</summary>
    private static string Each(List<LandController> lands) => lands.Count > 1 ? " each" : "";

    /// <summary>The escalation may build in any of them. The back of the card shows its stage, but not whether it has the sign.</summary>
    private IEnumerable<LandController> FindCharterSites(StateController explore) =>
        Rules.ExploreSlot.TopCard is InvaderCardController { Stage: 2, IsFlipped: false } ? FindLandControllers(land => Rules.CanBuildIn(explore, land)) : [];

    private IEnumerable<LandController> FindMostSettledLands(IslandBoardController board)
    {
        List<LandController> settled = [.. board.LandControllers.Where(land => Rules.IsLandInPlay(this, land) && land.NumberOfTownsAndCities > 0)];
        return settled.Where(land => land.NumberOfTownsAndCities == settled.Max(other => other.NumberOfTownsAndCities));
    }
}
