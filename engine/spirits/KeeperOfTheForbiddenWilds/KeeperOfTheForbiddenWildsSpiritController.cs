/*
 * Reacts to moved presence by comparing the sacred sites before and after the move. The trigger
 * condition and its response both derive the lands from the same move, so nothing is stored
 * between them. Setup places the first presence and a wild in the highest jungle.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.KeeperOfTheForbiddenWilds;

/// <summary>Where its presence makes a new sacred site, all Zezir are pushed out. Those that come later may stay.</summary>
public sealed class KeeperOfTheForbiddenWildsSpiritController(GameController gameController, Spirit spirit) : SpiritController(gameController, spirit)
{
    public override void AddTriggers()
    {
        base.AddTriggers();
        After<MovePresenceAction>(move => GetLandsWithNewSacredSites(move).Count > 0, PushZezirResponse);
    }

    public override Routine Setup()
    {
        var home = FindHighestLand(LandType.Jungle);
        yield return PlacePresence(home);
        yield return Run(Rules.AddWilds(this, home, 1));
    }

    /// <summary>
    /// With sites in A before and in A and B after, only B remains. A missing list after the action
    /// counts as empty, so the trigger stays silent.
    /// </summary>
    private List<LandController> GetLandsWithNewSacredSites(MovePresenceAction move) =>
    [
        .. (move.AffectedSacredSitesAfterAction ?? [])
            .Except(move.AffectedSacredSitesBeforeAction)
            .Where(site => site.Spirit == this)
            .Select(site => site.Land),
    ];

    private Routine PushZezirResponse(MovePresenceAction move)
    {
        var lands = GetLandsWithNewSacredSites(move);
        yield return Run(Rules.SelectLocationsAndDoAction(
            this,
            location => location is LandController land && lands.Contains(land),
            (prompt, land) => Rules.ActivatePush(prompt, this, (LandController)land, piece => piece.IsZezir, land.NumberOfZezir, null),
            SelectLocationReason.Push,
            eliminateOptions: true,
            criteriaDescription: "lands with new Sacred Sites"));
    }
}
