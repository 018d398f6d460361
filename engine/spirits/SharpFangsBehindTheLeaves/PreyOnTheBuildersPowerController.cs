using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.SharpFangsBehindTheLeaves;

/// <summary>Gather up to 1 beast. With a beast there, nobody builds in the land this turn.</summary>
public sealed class PreyOnTheBuildersPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return GatherUpTo(land, 1, Beast);

        if (land.HasBeasts)
            yield return PreventBuilds(land);
    }
}
