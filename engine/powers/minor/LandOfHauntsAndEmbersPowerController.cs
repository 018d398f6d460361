using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>2 fear. Push up to 2 explorers and towns. With blight, 4 fear and up to 4 of them. Add 1 blight.</summary>
public sealed class LandOfHauntsAndEmbersPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        int haunts = land.HasBlight ? 4 : 2;
        yield return Fear(haunts);
        yield return PushUpTo(land, haunts, Explorer, Town);
        yield return Add(land, 1, Blight);
    }
}
