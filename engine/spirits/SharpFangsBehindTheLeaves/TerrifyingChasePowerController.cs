using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.SharpFangsBehindTheLeaves;

/// <summary>Push 2 explorers, towns or Zezir, and 2 more for each beast. If invaders were among them, 2 fear.</summary>
public sealed class TerrifyingChasePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Push(land, 2 + 2 * land.NumberOfBeasts, Explorer, Town, Zezir);

        if (PushedPieces.Any(piece => piece.IsInvader))
            yield return Fear(2);
    }
}
