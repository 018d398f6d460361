/*
 * Stores the ending in the game and puts it into words. The value given at construction decides
 * the rest: IsWin sorts it into victory or defeat, and Describe picks the sentence. A scenario can
 * keep the view from being notified, but DoAction doesn't ask it.
 */
using Ending = Quillmarsh.Emberveil.Engine.EndingResult;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The game ends. No other action is carried out afterwards.</summary>
public class GameOverAction(GameController gameController, BaseController? source, EndingResult endingResult) : GameAction(gameController, source)
{
    public EndingResult EndingResult { get; } = endingResult;
    public bool IsVictory => IsWin(EndingResult);
    public bool IsDefeat => !IsVictory;

    public override bool ShouldUseRoutines => false;

    /// <summary>
    /// Rests on the order of the enum: victories must have values up to WinScenario and defeats
    /// values above it. A new victory placed after it would count as a defeat.
    /// </summary>
    public static bool IsWin(EndingResult endingResult) => endingResult <= Ending.WinScenario;

    /// <summary>
    /// Without a scenario the comparison is null != false, which is true, so only a clear no from a
    /// scenario silences the view.
    /// </summary>
    public override bool ShouldNotifyView() => base.ShouldNotifyView() && Rules.ScenarioController?.AllowsEnding(EndingResult) != false;

    public override void DoAction() => Game.SetGameOverEndingResult(EndingResult);

    public override string ToFriendlyString(bool pastTense) => $"===== GAME OVER: {Describe()} =====";

    public override string ToString() => $"[{GetType().Name}: EndingResult={EndingResult}]";

    private string Describe() => EndingResult switch
    {
        Ending.WinInvadersDestroyed => "The Spirits have rid the island of invaders!",
        Ending.WinTerrorVictory => "The Spirits have scared off all the invaders!",
        Ending.WinSacrificeVictory => "The Spirits sacrifice themselves and ultimately save the island.",
        Ending.WinScenario => "The Spirits have won the scenario!",
        Ending.LoseSpiritDestroyed => "The Spirits have lost their physical connection to the island.",
        Ending.LoseTimeRunsOut => "The Island is overrun with Invaders; the Spirits cannot stop them.",
        Ending.LoseTooMuchBlight => "The Island has been blighted beyond recovery.",
        Ending.LoseAdversary => "The Spirits have lost to their adversaries.",
        Ending.LoseScenario => "The Spirits have lost to the scenario.",
        _ => "The game has ended with an unknown EndingResult...",
    };
}
