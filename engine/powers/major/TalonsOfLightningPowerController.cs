/*
 * Causes fear and damage, then at the threshold destroys one town in each adjacent land that has
 * any. Use and DestroyTownResponse share the struck set, which rules out further towns in a land
 * already hit.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>3 fear. 5 damage. 3 fire, 3 air: reaches 2 lands further, and destroy 1 town in each adjacent land.</summary>
public sealed class TalonsOfLightningPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override IReadOnlyList<(int Option, int By)> FurtherWith => [(0, 2)];

    protected override Routine Use(LandController land)
    {
        yield return Fear(3);
        yield return Damage(5);

        if (!Threshold())
            yield break;

        var lands = Adjacent(land).Where(other => other.HasTowns).ToList();
        var struck = new HashSet<LandController?>();
        // Three lands with towns allow three picks, and isStillLeft spreads them over different
        // lands.
        yield return WithPieces(
            lands.Count,
            lands.SelectMany(other => other.Towns),
            SelectPieceReason.DestroyPiece,
            town => Run(DestroyTownResponse(town, struck)),
            Town.Text,
            isStillLeft: town => !struck.Contains(town.OwnerLandController));
    }

    private Routine DestroyTownResponse(PieceController town, HashSet<LandController?> struck)
    {
        // Recorded before the destruction, while the town still gives its land.
        _ = struck.Add(town.OwnerLandController);
        yield return Do(Rules.DestroyPiece(Now.Source, town));
    }
}
