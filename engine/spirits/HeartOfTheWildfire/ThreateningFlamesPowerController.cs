using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.HeartOfTheWildfire;

/// <summary>2 fear. Push as many explorers and towns as the terror level into lands without your presence. Without such a land, 4 fear instead.</summary>
public sealed class ThreateningFlamesPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        var open = Adjacent(land).Where(near => !near.HasPresenceOfSpirit(Owner)).ToList();
        yield return Fear(open.Count > 0 ? 2 : 4);
        yield return PushInto(open, land, Rules.TerrorLevel, Explorer, Town);
    }
}
