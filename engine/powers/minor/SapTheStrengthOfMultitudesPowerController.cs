/*
 * Defends the land with one step; the longer reach is not part of Use but declared through
 * FurtherWith.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Defend 5. 1 air: reaches 1 land further.</summary>
public sealed class SapTheStrengthOfMultitudesPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    /// <summary>
    /// Pairs option 0 with 1 more land.
    /// </summary>
    protected override IReadOnlyList<(int Option, int By)> FurtherWith => [(0, 1)];

    protected override Routine Use(LandController land)
    {
        yield return Defend(land, 5);
    }
}
