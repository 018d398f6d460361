using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>Destroy 3 towns. 1 damage to each town and city. Add 1 blight. 2 sun, 1 earth: destroy 1 city.</summary>
public sealed class DroughtPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        if (!SkipToAddBlight)
        {
            yield return Destroy(land, 3, Town);
            yield return DamageEach(land, 1, Town, City);
        }

        SkipToAddBlight = true;
        yield return Add(land, 1, Blight);

        if (Threshold())
            yield return Destroy(land, 1, City);

        SkipToAddBlight = false;
    }
}
