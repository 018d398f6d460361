using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>2 fear. Push up to 4 explorers and towns. 3 moon, 2 air, 1 fire: 6 fear instead.</summary>
public sealed class TerrifyingNightmaresPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(Threshold() ? 6 : 2);
        yield return PushUpTo(land, 4, Explorer, Town);
    }
}
