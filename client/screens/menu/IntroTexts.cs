namespace Quillmarsh.Emberveil.View;

/// <summary>What a player reads before the first game, by experience.</summary>
public static class IntroTexts
{
    /// <returns>The text above the button of the tutorial, and the one above the other buttons.</returns>
    public static (string First, string Second) Find(PlayerExperienceLevel level) => level switch
    {
        PlayerExperienceLevel.Beginner =>
            ("Click below to play an interactive tutorial and learn the game. If you prefer you can first read the digital rulebook in How to Play.", ""),
        PlayerExperienceLevel.Intermediate =>
            ("Before playing, we recommend you play the interactive tutorial, or take a look at the digital rulebook under How to Play.",
            "Or you can jump right into playing the game by clicking below."),
        _ =>
            ("An interactive tutorial and digital rulebook are always available in case you need a refresher!",
            "Feel free to jump right into playing the game by clicking below."),
    };
}
