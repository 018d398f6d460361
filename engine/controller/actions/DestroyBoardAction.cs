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
        var pieces = BoardBeingDestroyed.LandControllers.SelectMany(land => land.PieceControllersInPlay).ToList();
        yield return Do(Rules.DestroyPieces(this, pieces));
        Rules.IslandController.RemoveBoardFromGame(BoardBeingDestroyed);
    }

    public override string ToFriendlyString(bool pastTense) => $"Board {BoardBeingDestroyed.Title} {(pastTense ? "was" : "is being")} destroyed.";

    public override string ToString() => $"[{GetType().Name}: BoardBeingDestroyed={BoardBeingDestroyed.Identifier}]";
}
