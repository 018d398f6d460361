using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.SharpFangsBehindTheLeaves;

/// <summary>3 animal: 1 fear, 2 damage, remove 1 beast. 4 animal, 1 moon: 2 fear and 3 damage instead.</summary>
public sealed class FrenziedAssaultPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (!Threshold(0))
            yield break;

        int more = Threshold(1) ? 1 : 0;
        yield return Fear(1 + more);
        yield return Damage(2 + more);

        // The question which of the beasts goes would mean nothing, and would pass over those in an ocean.
        if (land.Beasts.FirstOrDefault() is { } beast)
            yield return Do(Rules.RemoveIslandPieces(Now.Source, [beast]));
    }
}
