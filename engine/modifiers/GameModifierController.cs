using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>What the rules of adversaries and scenarios have in common: the words in which they are written.</summary>
public abstract class GameModifierController(GameController gameController, GameModifier modifier) : CardController(gameController, modifier)
{
    /// <summary>How near the players are to losing by a rule of its own. None without such a rule, or while nothing can be counted.</summary>
    public virtual LossCount? CountLoss() => null;

    /// <summary>Whether the step may lose the game by that rule, as things are now. This only answers, like the others: the rule ends the game by itself.</summary>
    public virtual LossAhead? FindLossIn(StateController step) => null;

    /// <summary>Whether the players lose by one more such piece in the land.</summary>
    public virtual bool IsLostWith(IslandPieceType piece, LandController land) => false;

    /// <summary>
    /// One of the lands on each board, board after board: the work is done there. Boards without such a land are passed over. A routine
    /// instead of a word, for the set-up hands it on to the start of play.
    /// </summary>
    protected Routine OnEachBoard(
        Func<IslandBoardController, IEnumerable<LandController>> findLands,
        SelectLocationReason reason,
        string description,
        Func<BaseController, LandController, Routine> work)
    {
        foreach (var board in Rules.IslandController.IslandBoardControllers.Where(board => board.IsInPlay))
        {
            List<LandController> lands = [.. findLands(board).Where(land => Rules.IsLandInPlay(this, land))];

            if (lands.Count > 0)
                yield return Run(InOneOf(lands, reason, description, work));
        }
    }

    /// <summary>The players pick one of the lands: the work is done there.</summary>
    protected Routine InOneOf(List<LandController> lands, SelectLocationReason reason, string description, Func<BaseController, LandController, Routine> work) =>
        Rules.SelectLocationsAndDoAction(
            this,
            lands.Contains,
            (prompt, land) => work(prompt, (LandController)land),
            reason,
            numberOfLocations: 1,
            eliminateOptions: true,
            criteriaDescription: description);

    /// <summary>The work for a chosen land: one more piece there.</summary>
    protected Func<BaseController, LandController, Routine> AddOne(PieceKind kind) => (source, land) => Rules.AddPieces(source, land, 1, kind);

    /// <summary>For the player, who wonders why something has happened.</summary>
    protected Handle Tell(string message) => Do(Rules.SendMessage(this, message));

    /// <summary>"A2 and B4".</summary>
    protected static string Name(IEnumerable<LandController> lands) => lands.ToCommaList(useWordAnd: true, selectPredicate: static land => land.NameOnMap);

    /// <summary>On the plate there is no room for more than two names.</summary>
    /// <param name="describe">Is given the names of the lands, or how many they are.</param>
    /// <param name="isNear">It is time to do something about it.</param>
    /// <param name="lands">There it is decided.</param>
    protected static LossCount CountIn(Func<string, string> describe, bool isNear, IReadOnlyList<LandController> lands) =>
        new(describe(Name(lands)), isNear, lands) { ShortText = describe(lands.Count > 2 ? $"{lands.Count}\u00A0lands" : Name(lands)) };

    protected Routine EndGame(EndingResult ending) => Rules.DoAction(Rules.GameOver(this, ending));
}
