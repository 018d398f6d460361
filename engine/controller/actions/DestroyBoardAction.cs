namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>Destroys whatever stands on an island board and then takes the board out of the game.</summary>
public class DestroyBoardAction : GameAction
{
    public DestroyBoardAction(GameController gameController, BaseController? source, IslandBoardController boardToDestroy)
        : this(gameController, [source], boardToDestroy)
    {
    }

    public DestroyBoardAction(GameController gameController, IEnumerable<BaseController?> sources, IslandBoardController boardToDestroy)
        : base(gameController, sources) => BoardBeingDestroyed = boardToDestroy;

    public IslandBoardController BoardBeingDestroyed { get; }

    public override Routine DoActionRoutine()
    {
        yield return Do(Rules.DestroyPieces(this, FindPieces()));

        // Who can't be destroyed has no land left to stand on.
        if (FindPieces() is { Count: > 0 } spared)
            yield return Do(Rules.RemoveIslandPieces(this, spared));

        Rules.IslandController.RemoveBoardFromGame(BoardBeingDestroyed);
    }

    public override string ToFriendlyString(bool pastTense) => $"Board {BoardBeingDestroyed.Title} {(pastTense ? "was" : "is being")} destroyed.";

    public override string ToString() => $"[{GetType().Name}: BoardBeingDestroyed={BoardBeingDestroyed.Identifier}]";

    private List<PieceController> FindPieces() => [.. BoardBeingDestroyed.LandControllers.SelectMany(land => land.PieceControllersInPlay)];
}
