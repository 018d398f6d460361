using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.Thunderspeaker;

/// <summary>1 fear. Each Zezir deals as much damage as the spirit has presence in the land.</summary>
public sealed class ManifestationOfPowerAndGloryPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Fear(1);
        yield return DamageFrom(land.Zezir, each: land.PresenceOfSpirit(Owner, forPowerTargeting: false, inPlayOnly: true));
    }
}
