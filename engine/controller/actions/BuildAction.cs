namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The invaders build a town, or a city where towns outnumber the cities.</summary>
public class BuildAction(GameController gameController, BaseController? source, LandController landToBuild)
    : InvaderAction(gameController, source, landToBuild)
{
    /// <summary>Decided when the action is built: what happens in the land before they get to it changes nothing.</summary>
    public IslandPieceType BuildingType { get; } = FindBuildingType(landToBuild);

    /// <summary>What would be built there now.</summary>
    public static IslandPieceType FindBuildingType(LandController land) => land.NumberOfCities < land.NumberOfTowns ? IslandPieceType.City : IslandPieceType.Town;

    public override Routine DoActionRoutine()
    {
        yield return Do(Rules.AddIslandPieces(this, BuildingType, [LandTargetForInvaderAction], 1));
    }

    public override string ToFriendlyString(bool pastTense) =>
        $"The Invaders {(pastTense ? "built" : "build")} a {BuildingType} in {LandTargetForInvaderAction.Title}.";
}
