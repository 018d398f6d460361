/*
 * Answers the engine's question about a land's defence for the spirit's special rule, and places
 * its first three presence in two lands.
 */
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller.VitalStrengthOfTheEarth;

/// <summary>Defend 3 in each land with its sacred site.</summary>
public sealed class VitalStrengthOfTheEarthSpiritController : SpiritController
{
    public VitalStrengthOfTheEarthSpiritController(GameController gameController, Spirit spirit)
        : base(gameController, spirit) => AddToAskList(AskType.DefenseValueAdjustment);

    /// <summary>
    /// The 3 does not grow with more presence in the land; without a sacred site the answer is
    /// null.
    /// </summary>
    public override int? AskForDefenseValueAdjustment(LandController land) =>
        Rules.DoesLandContainSacredSiteOfSpirit(land, this, forPowerTargeting: false) ? 3 : null;

    public override Routine Setup()
    {
        // Both go to the same mountain land; the jungle land then gets one, marked as not the
        // home.
        yield return PlacePresence(FindHighestLand(LandType.Mountain), number: 2);
        yield return PlacePresence(FindHighestLand(LandType.Jungle), isHome: false);
    }
}
