/*
 * Numbers the outcomes of a game with the wins at 0 to 3 and the losses from 4 on.
 */
namespace Quillmarsh.Emberveil.Engine;

/// <summary>How a game ended.</summary>
public enum EndingResult
{
    WinInvadersDestroyed = 0,
    WinTerrorVictory = 1,
    WinSacrificeVictory = 2,
    WinScenario = 3,
    LoseSpiritDestroyed = 4,
    LoseTimeRunsOut = 5,
    LoseTooMuchBlight = 6,
    LoseAdversary = 7,
    LoseScenario = 8,
}
