namespace Quillmarsh.Emberveil.Engine.Controller;

// The words for the set-up, in which a spirit comes to the island. Each starts its work at once: yield it on the same line.
public abstract partial class SpiritController
{
    /// <summary>On the spirit's own board, by the printed terrain.</summary>
    protected LandController FindHighestLand(LandType terrain) => FindHighestNumberedLandOnBoard(terrain, StartingIslandBoardController)!;

    /// <summary>On the spirit's own board.</summary>
    protected LandController FindStartingLand(int number) => StartingIslandBoardController.LandControllers.First(land => land.LandNumber == number);

    /// <summary>The home is the land where the player first looks for the spirit. Each spirit has one.</summary>
    protected Handle PlacePresence(LandController land, int number = 1, bool isHome = true) => Do(MoveFirstPresence(this, land, number, isHome));

    /// <summary>
    /// The player picks the land for one presence. He is asked when play begins and every spirit has been set up, so other pieces may stand
    /// there by then: the condition is asked at that moment.
    /// </summary>
    protected Handle LetPlacePresence(Func<LandController, bool> where, string description, bool isHome = false) =>
        Run(Rules.AddOrExecuteStartOfGameRoutine(Rules.SelectLocationsAndDoAction(
            this,
            location => location is LandController land && Rules.IsLandInPlay(this, land) && where(land),
            (prompt, land) => Rules.DoAction(MoveFirstPresence(prompt, (LandController)land, 1, isHome)),
            SelectLocationReason.AddingPresence,
            numberOfLocations: 1,
            eliminateOptions: true,
            criteriaDescription: description)));

    private MovePresenceAction? MoveFirstPresence(BaseController source, LandController land, int number, bool isHome) =>
        Rules.MovePresence(source, OutOfGame.AllPresenceControllers.Take(number), land, isHome);
}
