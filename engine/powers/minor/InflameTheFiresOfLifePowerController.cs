/*
 * Lets the player pick one of two effects, or runs both if the threshold is met. Enrage serves
 * both paths, so its fear and strife stay the same in each.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Add 1 disease, or 1 fear and add 1 strife. 2 fire, 1 animal: both.</summary>
public sealed class InflameTheFiresOfLifePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (Threshold())
        {
            yield return Add(land, 1, Disease);
            yield return Run(Enrage(land));
            // Without this exit the player would also get the choice below, and so one of the
            // effects twice.
            yield break;
        }

        yield return Choose(
            Option("Add 1 {Disease}", () => Add(land, 1, Disease)),
            Option("1 {Fear}. Add 1 {Strife}", () => Run(Enrage(land))));
    }

    private Routine Enrage(LandController land)
    {
        yield return Fear(1);
        yield return Add(land, 1, Strife);
    }
}
