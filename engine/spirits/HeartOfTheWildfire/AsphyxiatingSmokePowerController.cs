/*
 * Resolves in a fixed order on the chosen land: the fear comes first, then a town is destroyed,
 * and only then is a Zezir pushed out.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.HeartOfTheWildfire;

/// <summary>1 fear. Destroy 1 town. Push 1 Zezir.</summary>
public sealed class AsphyxiatingSmokePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(1);
        yield return Destroy(land, 1, Town);
        yield return Push(land, 1, Zezir);
    }
}
