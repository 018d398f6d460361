/*
 * Gives the fear first, then asks for one building among towns and cities together and swaps it
 * for the next smaller kind.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.ShadowsFlickerLikeFlame;

/// <summary>2 fear. Replace 1 city with 1 town, or 1 town with 1 explorer.</summary>
public sealed class CropsWitherAndFadePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(2);
        yield return ChoosePiece(land.Towns.Concat(land.Cities), SelectPieceReason.ReplacePiece);

        // Without a chosen piece nothing is replaced, but the fear stands.
        if (ChosenPiece is { } building)
            yield return Replace(building, 1, building.IsCity ? Town : Explorer);
    }
}
