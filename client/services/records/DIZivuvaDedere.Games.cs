/*
 * Decides what a game leaves behind when it begins, ends or is abandoned. RecordEndGame first
 * counts actions that the end cut off, then remembers the experience, gathers achievements,
 * extends the collections of victories and raises the counters of wins or losses, and saves last.
 * Reduced difficulty still gives experience and the achievements of any victory, but no
 * collections or counters. An abandoned game only adds experience and, if it counts, a loss.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

// Whole games: how they begin, and how they end.
public sealed partial class DIZivuvaDedere
{
    /// <summary>
    /// FindNext also relies on this as the upper end of the levels, which start at 0.
    /// </summary>
    private const int HighestLevel = 6;

    /// <summary>Each is reached by a victory of more than this difficulty.</summary>
    private static readonly (string Achievement, int Difficulty)[] _difficulties =
    [
        (Achievement_WinLowDifficulty, 3),
        (Achievement_WinMediumDifficulty, 5),
        (Achievement_WinHighDifficulty, 7),
        (Achievement_WinSuperDifficulty, 16),
    ];

    /// <summary>For each game that is begun or gone on with.</summary>
    public static void CheckForDisabledProgression(IEnumerable<SpiritController> spirits)
    {
        if (!IsInitialized)
            return;

        // The collection is full when each of these spirits has been played without power
        // progression, be it in different games. Others are passed over, as they would push the
        // progress beyond its size.
        var all = GameConstants.AvailableProgressionSpirits;

        foreach (var spirit in spirits.Where(spirit => !spirit.SpiritUsesPowerProgression && all.Contains(spirit.Identifier!)))
            ReportHashsetProgress(Achievement_DisableProgression, spirit.Identifier!, all.Count, indicator: 1);
    }

    /// <summary>Once for each finished game.</summary>
    public static void RecordEndGame(GameController gameController, bool isTutorialEnabled)
    {
        if (!IsInitialized)
        {
            Log.Error("SocialHelper.RecordEndGame called before initialization!");
            return;
        }

        // Reduced difficulty must pass here, because such a game can still earn the achievements
        // of any victory. The steps below ask for it again where it matters.
        if (ShouldSkipAchievementsAndStats(gameController, null, skipIfReducedDifficulty: false))
            return;

        Log.Debug($"RecordEndGame: {gameController.EndingResult}");
        // Comes before SaveStats, so that these late numbers are saved with the rest.
        CountWhatTheEndCutOff(gameController);
        var achievements = new List<string>();

        // Without a result neither a win nor a loss is recorded, only what was cut off is counted
        // and saved.
        if (gameController.EndingResult is { } ending)
        {
            bool isWin = GameOverAction.IsWin(ending), isReduced = gameController.UsingReducedDifficulty;
            RememberExperience(gameController.Game, isWin);

            if (isWin)
                achievements.AddRange(FindAchievementsOfAnyVictory(gameController, isTutorialEnabled));

            if (isWin && !isReduced)
            {
                achievements.AddRange(FindAchievementsOfFullVictory(gameController, ending));
                CollectVictory(gameController);
            }

            if (!isReduced)
                CountGame(isWin ? Stat_Wins_Prefix : Stat_Losses_Prefix, gameController.Game);
        }

        // Only direct awards depend on this. Collections and counters have been handled above
        // either way.
        if (IsAuthenticated())
            achievements.ForEach(AwardAchievement);

        SaveStats();
    }

    /// <summary>It counts as lost.</summary>
    public static void RecordAbandonedGame(Game game)
    {
        // Stands before the question whether the game counts, so spirits are remembered from
        // easier games, too. As a loss it adds no adversary or scenario.
        RememberExperience(game, isWin: false);

        if (!ShouldSkipAchievementsAndStats(null, game))
            CountGame(Stat_Losses_Prefix, game);

        SaveStats();
    }

    /// <summary>An entry that was chosen by its symbol alone.</summary>
    public static void RecordMainMenuButtonClicked(string title) =>
        ReportHashsetProgress(Achievement_MainMenuNoText, title, MainMenuButtonCount, MainMenuButtonCount);

    /// <summary>Their entries stand in the journal, but no view has heard of them: the game was over first.</summary>
    private static void CountWhatTheEndCutOff(GameController gameController)
    {
        // An action with a journal index that isn't finished has been written down but not
        // completed. Only blight and destroyed pieces are taken up, and the checks called here
        // still leave out unsuccessful actions and games that don't count.
        foreach (var action in gameController.UnresolvedGameActions.Where(static action => action is { IsFinished: false, JournalIndex: not null }))
        {
            if (action is AddBlightAction blight)
                CheckAddBlightAction(blight);
            else if (action is DestroyPiecesAction destruction)
                CheckDestroyPiecesAction(destruction);
        }
    }

    private static IEnumerable<string> FindAchievementsOfAnyVictory(GameController game, bool isTutorialEnabled)
    {
        if (!isTutorialEnabled)
            yield return Achievement_WinBasic;

        // A game without a blight card controller passes as well, because null differs from the
        // identifier.
        if (game.AdversaryController != null && game.BlightCardController?.Identifier != Constants.NoBlightCardIdentifier)
            yield return Achievement_WinStandard;
    }

    private static IEnumerable<string> FindAchievementsOfFullVictory(GameController game, EndingResult ending)
    {
        // One ending gives at most one of these three, and the last also needs terror level 1.
        if (ending == EndingResult.WinTerrorVictory)
            yield return Achievement_WinTerrorVictory;
        else if (ending == EndingResult.WinSacrificeVictory)
            yield return Achievement_WinSacrifice;
        else if (ending == EndingResult.WinInvadersDestroyed && game.TerrorLevel == 1)
            yield return Achievement_WinTerrorI;

        if (game.IslandController.IsThematic)
            yield return Achievement_WinThematic;

        int difficulty = game.GetDifficultyRating();

        // The limits are exceeded, not reached, and a hard victory earns the lower ones, too: 8
        // gives low, medium and high, while 7 gives only low and medium.
        foreach (var (achievement, exceeded) in _difficulties)
            if (difficulty > exceeded)
                yield return achievement;
    }

    private static void CollectVictory(GameController game)
    {
        foreach (var spirit in game.SpiritControllers)
            Collect(Achievement_WinCoreSpirits, spirit.Identifier, GameConstants.CoreGameSpiritIdentifiers, SpiritsPerNote);

        Collect(Achievement_WinCoreAdversaries, game.AdversaryController?.Identifier, GameConstants.CoreGameAdversaryIdentifiers);

        // Without an adversary the level is null, which doesn't equal the highest, so the
        // identifier below is read only when there is one.
        if (game.AdversaryController?.Level == HighestLevel)
            Collect(Achievement_WinCoreAdversariesMax, game.AdversaryController.Identifier, GameConstants.CoreGameAdversaryIdentifiers);

        Collect(Achievement_WinCoreScenarios, game.ScenarioController?.Identifier, GameConstants.CoreGameScenarioIdentifiers);
    }

    /// <summary>
    /// Ignores a missing identifier and one outside the given list, whose length is the size of the
    /// collection. So nothing foreign can fill it up.
    /// </summary>
    private static void Collect(string achievement, string? identifier, IReadOnlyList<string> all, int indicator = 1)
    {
        if (identifier != null && all.Contains(identifier))
            ReportHashsetProgress(achievement, identifier, all.Count, indicator);
    }

    /// <summary>Spirits, adversary and scenario have a record each.</summary>
    private static void CountGame(string prefix, Game game)
    {
        // Two spirits and an adversary without a scenario raise three counters, each by one.
        foreach (string? identifier in game.Spirits.Select(static spirit => spirit.Identifier).Append(game.Adversary?.Identifier).Append(game.Scenario?.Identifier))
            if (identifier != null)
                TryIncrementStat(prefix + identifier);
    }
}
