/*
 * Assigns a picture to each listed achievement and loads it on request. Find takes an identifier,
 * looks up the address in a fixed table and hands it to Assets. An identifier without an entry
 * gets the diamond, and null is first turned into an empty string, because a dictionary refuses
 * null as a key.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The picture beside each achievement.</summary>
internal static class AchievementEmblems
{
    /// <summary>
    /// Keyed by the same constants that identify the achievements. An achievement that is missing
    /// here still gets a sign, so a forgotten entry shows only as a diamond in the list. The
    /// entries use the indexer, so a repeated key would silently replace the earlier picture
    /// instead of throwing.
    /// </summary>
    private static readonly Dictionary<string, string> Addresses = new()
    {
        [DIZivuvaDedere.Achievement_FinishTutorial] = "icons/Spirit",
        [DIZivuvaDedere.Achievement_WinBasic] = "icons/Presence",
        [DIZivuvaDedere.Achievement_WinStandard] = "icons/Town",
        [DIZivuvaDedere.Achievement_DisableProgression] = "icons/GainPowerCard",
        [DIZivuvaDedere.Achievement_WinCoreSpirits] = "icons/AnyElement",
        [DIZivuvaDedere.Achievement_WinCoreAdversaries] = "icons/City",
        [DIZivuvaDedere.Achievement_WinCoreAdversariesMax] = "frames/escalation",
        [DIZivuvaDedere.Achievement_WinCoreScenarios] = "icons/GuardTheIslesHeart",
        [DIZivuvaDedere.Achievement_WinThematic] = "icons/Coastal",
        [DIZivuvaDedere.Achievement_WinTerrorI] = "icons/Explorer",
        [DIZivuvaDedere.Achievement_WinTerrorVictory] = "icons/Fear",
        [DIZivuvaDedere.Achievement_WinSacrifice] = "icons/SacredSite",
        [DIZivuvaDedere.Achievement_WinLowDifficulty] = "icons/Water",
        [DIZivuvaDedere.Achievement_WinMediumDifficulty] = "emblems/Flower_RiverSurgesInSunlight",
        [DIZivuvaDedere.Achievement_WinHighDifficulty] = "emblems/Flower_LightningsSwiftStrike",
        [DIZivuvaDedere.Achievement_WinSuperDifficulty] = "emblems/Flower_OceansHungryGrasp",
        [DIZivuvaDedere.Achievement_UseAllPowers] = "icons/UseAllPowers",
        [DIZivuvaDedere.Achievement_ReachAllThresholds] = "icons/ReachAllThresholds",
        [DIZivuvaDedere.Achievement_MainMenuNoText] = "icons/Fast",
    };

    /// <summary>A plain sign for one that has no picture of its own yet, or that nobody may know.</summary>
    public static Sprite? Find(string? identifier) => Assets.Sprite(Addresses.GetValueOrDefault(identifier ?? "", UiPictures.Diamond));
}
