using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.VitalStrengthOfTheEarth;

/// <summary>Defend 3 in each land with its sacred site.</summary>
public sealed class VitalStrengthOfTheEarthSpiritController : SpiritController
{
    public VitalStrengthOfTheEarthSpiritController(GameController gameController, Spirit spirit)
        : base(gameController, spirit) => AddToAskList(AskType.DefenseValueAdjustment);

    public override int? AskForDefenseValueAdjustment(LandController land) =>
        Rules.DoesLandContainSacredSiteOfSpirit(land, this, forPowerTargeting: false) ? 3 : null;

    public override Routine Setup()
    {
        yield return Place(2, LandType.Mountain, isHome: true);
        yield return Place(1, LandType.Jungle, isHome: false);
    }

    private Handle Place(int number, LandType terrain, bool isHome)
    {
        var land = FindHighestNumberedLandOnBoard(terrain, StartingIslandBoardController)!;
        return Do(Rules.MovePresence(this, OutOfGame.AllPresenceControllers.Take(number), land, isHome));
    }
}
