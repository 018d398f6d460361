using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.Adversaries;

/// <summary>
/// The invaders win with 7 towns and cities in one land. Escalation: on each board with towns or cities, build in the land with the most of
/// them. From level 1 on, they also build in matching lands without invaders, if the adjacent lands have 2 towns and cities in all.
/// </summary>
public sealed class TheKingdomOfEnglandAdversaryController : AdversaryController
{
    private const int MostTownsAndCities = 6;

    public TheKingdomOfEnglandAdversaryController(GameController gameController, Adversary adversary)
        : base(gameController, adversary) => FromLevel(1, () => AddToAskList(AskType.ShouldBuildInLand));

    public override void AddTriggers()
    {
        base.AddTriggers();
        After<MoveAction>(
            _ => !Rules.IsGameOver && FindLandControllers(land => land.NumberOfTownsAndCities > MostTownsAndCities).Any(),
            _ => EndGame(EndingResult.LoseAdversary));
    }

    public override bool? AskIfShouldBuildInLand(LandController land) =>
        !land.HasInvaders() && land.GetAdjacentLands(this).Sum(adjacent => adjacent.NumberOfTownsAndCities) >= 2 ? true : null;

    public override Routine Escalation() => OnEachBoard(
        FindMostSettledLands,
        SelectLocationReason.BuildingInLand,
        "lands with the most {Town}/{City}",
        (source, land) => Rules.BuildInLands(source, invaderCard: null, [land]));

    private IEnumerable<LandController> FindMostSettledLands(IslandBoardController board)
    {
        List<LandController> settled = [.. board.LandControllers.Where(land => Rules.IsLandInPlay(this, land) && land.NumberOfTownsAndCities > 0)];
        return settled.Where(land => land.NumberOfTownsAndCities == settled.Max(other => other.NumberOfTownsAndCities));
    }
}
