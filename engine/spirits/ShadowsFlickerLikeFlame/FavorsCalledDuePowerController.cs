using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.ShadowsFlickerLikeFlame;

/// <summary>Gather up to 4 Zezir. If invaders are there, but fewer than Zezir, 3 fear.</summary>
public sealed class FavorsCalledDuePowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return GatherUpTo(land, 4, Zezir);

        if (land.HasInvaders() && land.NumberOfInvaders < land.NumberOfZezir)
            yield return Fear(3);
    }
}
