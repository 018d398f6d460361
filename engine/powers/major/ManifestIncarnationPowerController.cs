using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// 6 fear, and 1 per town, city and presence. Remove 1 city, 1 town and 1 explorer. Invaders that are left ravage. 3 sun, 2 moon, 1 air: 3
/// fear, and the ravage has 6 less damage.
/// </summary>
public sealed class ManifestIncarnationPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    public override bool LetsInvadersRavage => true;

    protected override Routine Use(LandController land)
    {
        yield return Fear(6 + land.NumberOfTownsAndCities + land.NumberOfPresence + (Threshold() ? 3 : 0));
        yield return Remove(land, 1, City);
        yield return Remove(land, 1, Town);
        yield return Remove(land, 1, Explorer);

        if (land.HasInvaders())
            yield return Do(Rules.RavageLand(this, land, damageAdjustment: Threshold() ? -6 : 0));
    }
}
