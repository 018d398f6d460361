/*
 * Turns the element thresholds into which pieces may drown and how many, then passes each chosen
 * piece to the owner's unique action.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.OceansHungryGrasp;

/// <summary>2 water, 1 earth: drown 1 town. 3 water, 2 earth: or city. 4 water, 3 earth: 2 of them.</summary>
public sealed class OceanBreaksTheShorePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (!Threshold())
            yield break;

        // Threshold 1 widens the kinds and threshold 2 raises the number: 3 water and 2 earth
        // still drown only one piece.
        PieceKind[] kinds = Threshold(1) ? [Town, City] : [Town];
        yield return WithPieces(
            Threshold(2) ? 2 : 1,
            land.PieceControllersInPlay.Where(PieceKind.AnyOf(kinds)),
            SelectPieceReason.DrownPiece,
            piece => Do(Rules.DoSpiritUniqueAction(Now.Source, Owner, [piece])),
            PieceKind.GetText(kinds));
    }
}
