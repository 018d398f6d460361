using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>1 fear. Defend 6. Replace 1 city with 1 town, or 1 town with 1 explorer. 3 air, 2 water: repeat this power.</summary>
public sealed class WindsOfRustAndAtrophyPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(1);
        yield return Defend(land, 6);
        yield return ChoosePiece(land.Towns.Concat(land.Cities), SelectPieceReason.ReplacePiece);

        if (ChosenPiece is { } building)
            yield return Replace(building, 1, building.IsCity ? Town : Explorer);

        if (Threshold())
            yield return RepeatThis();
    }
}
