using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>6 fear. Destroy all invaders. 3 water, 2 moon, 2 sun: destroy the whole board of the land.</summary>
public sealed class CastDownIntoTheBrinyDeepPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(6);
        yield return DestroyAll(land, Invader);

        if (Threshold())
            yield return Do(Rules.DestroyBoard(Now.Source, land.OwnerBoard));
    }
}
