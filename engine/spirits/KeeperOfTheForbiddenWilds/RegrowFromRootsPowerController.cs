/*
 * Removes one blight, but only while the land is lightly blighted.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.KeeperOfTheForbiddenWilds;

/// <summary>With 1 or 2 blight there, remove 1.</summary>
public sealed class RegrowFromRootsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        // With none there is nothing to remove, and from 3 on the power does nothing.
        if (land.NumberOfBlight is 1 or 2)
            yield return Remove(land, 1, Blight);
    }
}
