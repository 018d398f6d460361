using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>2 fear. 4 damage. 3 plant, 2 water, 1 moon: 9 damage instead, and remove 1 blight.</summary>
public sealed class AcceleratedRotPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(2);
        yield return Damage(Threshold() ? 9 : 4);

        if (Threshold())
            yield return Remove(land, 1, Blight);
    }
}
