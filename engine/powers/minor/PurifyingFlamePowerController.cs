/*
 * Offers damage or removal. The blight is counted when the damage option is run, so 3 blight then
 * give 3 damage; removal depends on the terrain alone.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>1 damage per blight. Or in mountain or sands, remove 1 blight.</summary>
public sealed class PurifyingFlamePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option("1 Damage per {Blight}.", () => Damage(land.NumberOfBlight)),
            Option("Remove 1 {Blight}.", () => Remove(land, 1, Blight), when: () => land.IsMountain || land.IsSands));
    }
}
