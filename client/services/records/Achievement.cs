namespace Quillmarsh.Emberveil.View;

/// <summary>Something that a player may be proud of, in words.</summary>
/// <param name="Identifier">Under which it is kept.</param>
/// <param name="Title">A few words.</param>
/// <param name="Text">How to reach it.</param>
/// <param name="IsHidden">Nobody reads about it before he has it.</param>
public sealed record Achievement(string Identifier, string Title, string Text, bool IsHidden = false)
{
    public static IReadOnlyList<Achievement> All { get; } =
    [
        new(DIZivuvaDedere.Achievement_FinishTutorial, "First Steps", "Finish the guided part of the tutorial."),
        new(DIZivuvaDedere.Achievement_WinBasic, "The Island Endures", "Win a game on your own, without the tutorial."),
        new(DIZivuvaDedere.Achievement_WinStandard, "Against a Kingdom", "Win against an adversary, with a blight card."),
        new(DIZivuvaDedere.Achievement_DisableProgression, "Your Own Path", "Play River, Earth, Lightning and Shadows, and choose all their powers yourself."),
        new(DIZivuvaDedere.Achievement_WinCoreSpirits, "Every Voice", "Win with every spirit except Wildfire and Serpent."),
        new(DIZivuvaDedere.Achievement_WinCoreAdversaries, "Three Crowns", "Win against each of the three adversaries."),
        new(DIZivuvaDedere.Achievement_WinCoreAdversariesMax, "Crowns Broken", "Win against each of the three adversaries at level 6."),
        new(DIZivuvaDedere.Achievement_WinCoreScenarios, "Four Tales", "Win each of the four scenarios."),
        new(DIZivuvaDedere.Achievement_WinThematic, "The True Map", "Win on the Thematic Map."),
        new(DIZivuvaDedere.Achievement_WinTerrorI, "Before They Feared", "Destroy all Invaders while still at terror level I."),
        new(DIZivuvaDedere.Achievement_WinTerrorVictory, "Sheer Terror", "Frighten the Invaders away: win by fear alone."),
        new(DIZivuvaDedere.Achievement_WinSacrifice, "Last Gift", "Save the island at the cost of your own life."),
        new(DIZivuvaDedere.Achievement_WinLowDifficulty, "Ripple", "Win a game of difficulty 4 or more."),
        new(DIZivuvaDedere.Achievement_WinMediumDifficulty, "Wave", "Win a game of difficulty 6 or more."),
        new(DIZivuvaDedere.Achievement_WinHighDifficulty, "Storm", "Win a game of difficulty 8 or more."),
        new(DIZivuvaDedere.Achievement_WinSuperDifficulty, "Deluge", "Win a game of difficulty 17 or more."),
        new(DIZivuvaDedere.Achievement_UseAllPowers, "All Arts", $"Use each of the {BasePowers.Count} powers once."),
        new(DIZivuvaDedere.Achievement_ReachAllThresholds, "New Heights", $"Reach each of the {BasePowers.ThresholdCount} power thresholds once."),
        new(DIZivuvaDedere.Achievement_MainMenuNoText, "Impatient", "Choose seven main menu entries before their flags are planted.", IsHidden: true),
    ];
}
