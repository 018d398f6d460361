/*
 * Lets a choice decide between two effects on the land. The first takes two steps, so it is a
 * routine of its own passed through Run; the second is open only with a beast there.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>1 fear and add 1 beast. Or with a beast there, destroy 1 explorer or town.</summary>
public sealed class ProwlingPanthersPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option("1 {Fear}. Add 1 {Beast}", () => Run(FearAndBeastResponse(land))),
            Option("Destroy 1 {Explorer}/{Town}", () => Destroy(land, 1, Explorer, Town), when: () => land.HasBeasts));
    }

    private Routine FearAndBeastResponse(LandController land)
    {
        yield return Fear(1);
        yield return Add(land, 1, Beast);
    }
}
