using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class BuildAction(GameController g, BaseController? source, LandController landToBuild) : InvaderAction(g, source, landToBuild)
{
    public override string ToFriendlyString(bool pastTense) => throw new NotImplementedException();
    public IslandPieceType BuildingType { get; } = landToBuild.NumberOfCities < landToBuild.NumberOfTowns ? IslandPieceType.City : IslandPieceType.Town;
}
