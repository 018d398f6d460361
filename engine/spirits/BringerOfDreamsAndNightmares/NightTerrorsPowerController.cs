/*
 * Makes fear for the highest threshold reached, testing from the lowest up: the first two without
 * the third give 2, and none gives nothing.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.BringerOfDreamsAndNightmares;

/// <summary>2 moon: 1 fear. 3 moon, 1 air: 2 fear. 4 moon, 2 air: 3 fear.</summary>
public sealed class NightTerrorsPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (!Threshold())
            yield break;

        yield return Fear(!Threshold(1) ? 1 : !Threshold(2) ? 2 : 3);
    }
}
