namespace Quillmarsh.Emberveil.View;

/// <summary>Something that a player may be proud of, in words.</summary>
/// <param name="Identifier">Under which it is kept.</param>
/// <param name="Title">A few words.</param>
/// <param name="Text">How to reach it.</param>
/// <param name="Emblem">The picture beside it.</param>
/// <param name="IsHidden">Nobody reads about it before he has it.</param>
public sealed record Achievement(string Identifier, string Title, string Text, string Emblem, bool IsHidden = false)
{
    public static IReadOnlyList<Achievement> All { get; } =
    [
        new(DIZivuvaDedere.Achievement_FinishTutorial, "First Steps", "Finish the guided part of the tutorial.", "icons/Spirit"),
        new(DIZivuvaDedere.Achievement_WinBasic, "The Island Endures", "Win a game on your own, without the tutorial.", "icons/Presence"),
        new(DIZivuvaDedere.Achievement_WinStandard, "Against a Kingdom", "Win against an adversary, with a blight card.", "icons/Town"),
        new(DIZivuvaDedere.Achievement_DisableProgression, "Your Own Path", "Choose all powers yourself with River, Earth, Lightning and Shadows.", "icons/GainPowerCard"),
        new(DIZivuvaDedere.Achievement_WinCoreSpirits, "Every Voice", "Win with every spirit except Wildfire and Serpent.", "icons/AnyElement"),
        new(DIZivuvaDedere.Achievement_WinCoreAdversaries, "Three Crowns", "Win against each of the three adversaries.", "icons/City"),
        new(DIZivuvaDedere.Achievement_WinCoreAdversariesMax, "Crowns Broken", "Win against each of the three adversaries at level 6.", "frames/escalation"),
        new(DIZivuvaDedere.Achievement_WinCoreScenarios, "Four Tales", "Win each of the four scenarios.", "icons/GuardTheIslesHeart"),
        new(DIZivuvaDedere.Achievement_WinThematic, "The True Map", "Win on the Thematic Map.", "icons/Coastal"),
        new(DIZivuvaDedere.Achievement_WinTerrorI, "Before They Feared", "Destroy all Invaders while still at terror level I.", "icons/Explorer"),
        new(DIZivuvaDedere.Achievement_WinTerrorVictory, "Sheer Terror", "Frighten the Invaders away: win by fear alone.", "icons/Fear"),
        new(DIZivuvaDedere.Achievement_WinSacrifice, "Last Gift", "Save the island at the cost of your own life.", "icons/SacredSite"),
        new(DIZivuvaDedere.Achievement_WinLowDifficulty, "Ripple", "Win a game of difficulty 4 or more.", "icons/Water"),
        new(DIZivuvaDedere.Achievement_WinMediumDifficulty, "Wave", "Win a game of difficulty 6 or more.", "emblems/Flower_RiverSurgesInSunlight"),
        new(DIZivuvaDedere.Achievement_WinHighDifficulty, "Storm", "Win a game of difficulty 8 or more.", "emblems/Flower_LightningsSwiftStrike"),
        new(DIZivuvaDedere.Achievement_WinSuperDifficulty, "Deluge", "Win a game of difficulty 17 or more.", "emblems/Flower_OceansHungryGrasp"),
        new(DIZivuvaDedere.Achievement_UseAllPowers, "All Arts", $"Use each of the {BasePowers.Count} powers once.", "icons/UseAllPowers"),
        new(DIZivuvaDedere.Achievement_ReachAllThresholds, "New Heights", $"Reach each of the {BasePowers.ThresholdCount} power thresholds once.", "icons/ReachAllThresholds"),
        new(DIZivuvaDedere.Achievement_MainMenuNoText, "Impatient", "Choose seven main menu entries before their flags are planted.", "icons/Fast", IsHidden: true),
    ];
}
