/*
 * Signs up for the sacred site question in the constructor, answers it for its own wetlands and
 * starts with one presence in a wetland.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.RiverSurgesInSunlight;

/// <summary>A single presence in a wetland is already its sacred site.</summary>
public sealed class RiverSurgesInSunlightSpiritController : SpiritController
{
    public RiverSurgesInSunlightSpiritController(GameController gameController, Spirit spirit)
        : base(gameController, spirit) => AddToAskList(AskType.SacredSite);

    /// <summary>
    /// Can only add a true: 1 presence in play in a wetland is enough, while 1 in a jungle gets the
    /// base answer.
    /// </summary>
    public override bool? AskIfContainsSacredSite(SpiritController spirit, LandController land, bool forPowerTargeting) =>
        spirit == this && land.IsWetland && land.PresenceOfSpirit(this, forPowerTargeting, inPlayOnly: true) >= 1
            ? true
            : base.AskIfContainsSacredSite(spirit, land, forPowerTargeting);

    public override Routine Setup()
    {
        yield return PlacePresence(FindHighestLand(LandType.Wetland));
    }
}
