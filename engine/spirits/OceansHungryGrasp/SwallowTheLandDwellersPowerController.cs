using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.OceansHungryGrasp;

/// <summary>Drown 1 explorer, 1 town and 1 Zezir.</summary>
public sealed class SwallowTheLandDwellersPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        // Another spirit may have the card. Whoever holds it, the ocean swallows.
        if (FindSpiritController("OceansHungryGrasp") is not { } ocean)
            yield break;

        foreach (var kind in new[] { Explorer, Town, Zezir })
            yield return WithPieces(
                1,
                land.PieceControllersInPlay.Where(kind.Includes),
                SelectPieceReason.DrownPiece,
                piece => Do(Rules.DoSpiritUniqueAction(Now.Source, ocean, [piece])),
                kind.Text);
    }
}
