/*
 * Causes fear and replaces an explorer with a beast, then at the threshold does so again in the
 * target land or a neighbour. Both replacements go through SelectAndReplacePieceResponse.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>2 fear. Replace 1 explorer with 1 beast. 3 animal, 2 moon: 1 more, there or in an adjacent land.</summary>
public sealed class SavageTransformationPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(2);
        yield return SelectAndReplacePieceResponse(land);

        // Filtered after the first replacement, so a target land that lost its last explorer is
        // not offered.
        if (Threshold() && Adjacent(land).Prepend(land).Where(other => other.HasExplorers).ToList() is { Count: > 0 } lands)
            yield return InLands(
                1, lands, SelectLocationReason.ReplacingInvaders, SelectAndReplacePieceResponse, "lands with {Explorer}", decider: Owner);
    }

    private Handle SelectAndReplacePieceResponse(LandController land) =>
        WithPieces(1, land.Explorers, SelectPieceReason.ReplacePiece, explorer => Replace(explorer, 1, Beast));
}
