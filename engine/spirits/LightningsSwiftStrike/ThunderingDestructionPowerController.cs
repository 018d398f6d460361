using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.LightningsSwiftStrike;

/// <summary>3 air, 2 fire: destroy 1 town. 4 air, 3 fire: 1 town or city instead. 5 air, 4 fire: 2 of them. 6 air, 5 fire: 3 of them.</summary>
public sealed class ThunderingDestructionPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (!Threshold(0))
            yield break;

        if (!Threshold(1))
        {
            yield return Destroy(land, 1, Town);
            yield break;
        }

        int number = !Threshold(2) ? 1 : Threshold(3) ? 3 : 2;
        yield return Destroy(land, number, Town, City);
    }
}
