using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.ASpreadOfRampantGreen;

/// <summary>Add 1 presence, or with presence of the spirit and invaders in the land 3 fear.</summary>
public sealed class OvergrowInANightPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(LandController land)
    {
        yield return Choose(
            Option("Add 1 {Presence}", () => AddPresence(Owner, land)),
            Option("3 {Fear}", () => Fear(3), when: () => land.HasPresenceOfSpirit(Owner) && land.HasInvaders()));
    }
}
