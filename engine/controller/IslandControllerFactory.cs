/*
 * Builds the controller tree from the top down: the IslandController constructor asks for its
 * boards, and each board asks for its lands. Creating the island is therefore enough to get them
 * all. No state is kept, so a second call on the same model makes a second set.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Makes the controllers of the island, its boards and their lands.</summary>
public static class IslandControllerFactory
{
    public static IslandController CreateIslandController(GameController gameController, Island island) => new(gameController, island);

    /// <summary>
    /// The list is filled at once, so each board gets one controller that later lookups can find
    /// again.
    /// </summary>
    public static List<IslandBoardController> CreateIslandBoardControllers(GameController gameController, IEnumerable<IslandBoard> boards) =>
        [.. boards.Select(board => CreateIslandBoardController(gameController, board))];

    public static IslandBoardController CreateIslandBoardController(GameController gameController, IslandBoard board) => new(gameController, board);

    public static List<LandController> CreateLandControllers(GameController gameController, IEnumerable<Land> lands) =>
        [.. lands.Select(land => CreateLandController(gameController, land))];

    public static LandController CreateLandController(GameController gameController, Land land) => new(gameController, land);
}
