/*
 * Decides without asking the player: if the land has Zezir, one more is added, and blight is
 * removed only if it has none.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>With Zezir, add 1 Zezir. Otherwise remove 1 blight.</summary>
public sealed class CyclesOfTimeAndTidePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return land.HasZezir ? Add(land, 1, Zezir) : Remove(land, 1, Blight);
    }
}
