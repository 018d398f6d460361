/*
 * Returns destroyed presence of the target spirit to the island, then damages the land it reached.
 * Placing must come first, since that land is read from the moved presence; if none arrived, the
 * use ends without damage.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.PowerCards;

/// <summary>
/// 2 of the spirit's destroyed presence return to 1 land within range 2 of yours. 2 damage to each town and city there. 3 fire, 2 earth: 4
/// damage there.
/// </summary>
public sealed class BlazingRenewalPowerController(GameController game, BaseController owner, Power power) : PowerController(game, owner, power)
{
    protected override Routine Use(SpiritController spirit)
    {
        // With only one destroyed, that one returns alone.
        var destroyed = spirit.PresenceControllers.Where(presence => presence.OwnerLocationController == spirit.OutOfGame).Take(2).ToList();

        string? obstacle = destroyed.Count == 0 ? "has no destroyed Presence."
            : spirit.PresenceOnIsland.Count() >= spirit.PresenceLimit ? "cannot place any more Presence on the Island at this time."
            : null;

        if (obstacle != null)
        {
            yield return Do(Rules.SendMessage(this, $"{spirit.Title} {obstacle}"));
            yield break;
        }

        // The target spirit picks the land, though FindLandsFor measures the range from the
        // Owner's presence.
        yield return InLands(
            1,
            FindLandsFor(spirit),
            SelectLocationReason.AddingPresence,
            land => Do(Rules.MovePresence(Now.Source, destroyed, land)),
            "lands",
            decider: spirit);

        // Rules may have kept some of the presence back.
        if (destroyed.Find(presence => presence.IsOnIsland)?.OwnerLandController is not { } renewed)
            yield break;

        yield return DamageEach(renewed, 2, Town, City);

        // Comes on top of the 2 to each building, and is spread by the player. The land must be
        // named: the target is a spirit, so Here could find no land and throw.
        if (Threshold())
            yield return Damage(4, renewed);
    }

    private IEnumerable<LandController> FindLandsFor(SpiritController spirit) => Rules.GetLandsWithinRangeOfSpiritsPresence(
        this,
        Owner,
        Reach(2),
        criteria: null,
        forPowerTargeting: false,
        ignoreLandTypeRestrictions: false,
        overrideSpiritPlacingPresence: spirit,
        forPlacingPresence: true);
}
