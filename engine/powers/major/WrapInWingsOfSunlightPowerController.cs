using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Move up to 5 Zezir to any land. Defend 5 there. 2 sun, 2 air: first gather up to 3 Zezir.</summary>
public sealed class WrapInWingsOfSunlightPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (Threshold())
            yield return GatherUpTo(land, 3, Zezir);

        yield return ChooseLand(
            FindLandControllers(_ => true), land.HasZezir ? SelectLocationReason.MovePieceToLand : SelectLocationReason.Defend, [.. land.Zezir]);

        if (ChosenLand is not { } refuge)
            yield break;

        // Who is there already needs no wings.
        if (land.HasZezir && refuge != land)
        {
            yield return ChooseUpTo(5, land.Zezir, SelectPieceReason.MovePiece);

            if (ChosenPieces.Count > 0)
                yield return Move(ChosenPieces, refuge);
        }

        yield return Defend(refuge, 5);
    }
}
