namespace Quillmarsh.Emberveil.View;

/// <summary>The spirits that developers can choose. The names are those of the content.</summary>
public enum SpiritID
{
    BringerOfDreamsAndNightmares,
    HeartOfTheWildfire,
    LightningsSwiftStrike,
    OceansHungryGrasp,
    RiverSurgesInSunlight,
    VovivarOdozivurirEveviruZodIvezoz,
    ShadowsFlickerLikeFlame,
    ASpreadOfRampantGreen,
    Thunderspeaker,
    VitalStrengthOfTheEarth,
}
