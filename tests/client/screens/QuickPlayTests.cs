/*
 * Draws quick games for each experience level and follows the quick play menu up to the loading
 * screen. The first test skips the menu: it runs ConfigureForQuickPlay on the NewGameDataContainer
 * with a seeded GameRandom, reads the drawn setup from that container and builds a real game to
 * measure its difficulty. The others click through the choices, once with a saved game that must
 * survive until the last question is answered.
 */
using Quillmarsh.Emberveil.Common;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Screens;

/// <summary>Games that are drawn for the player.</summary>
public sealed class QuickPlayTests : ScreenTest
{
    private const int Seeds = 100;

    /// <summary>
    /// Lowest and highest difficulty. The pair of -1 asks for no band and leaves the range to the
    /// experience level.
    /// </summary>
    private static readonly (int Min, int Max)[] Bands = [(-1, -1), (0, 3), (4, 5), (6, 7), (8, 10), (11, 13)];

    [Theory]
    [InlineData(PlayerExperienceLevel.Beginner)]
    [InlineData(PlayerExperienceLevel.Intermediate)]
    [InlineData(PlayerExperienceLevel.Expert)]
    public void EveryGameSuitsThePlayerAndTheBand(PlayerExperienceLevel level)
    {
        GameConstants.SetPlayerExperienceLevel(level);
        Open(AppScreens.MainMenu);
        var setup = NewGameDataContainer.CreateInstance(dontDestroy: true);

        for (int seed = 0; seed < Seeds; seed++)
        {
            // Band and players both follow the seed modulo 6: seed 0 leaves both open, seed 3 asks
            // for 2 players and a difficulty from 6 to 7. A beginner chooses neither.
            var (min, max) = level == PlayerExperienceLevel.Beginner ? (-1, -1) : Bands[seed % Bands.Length];
            int players = level == PlayerExperienceLevel.Beginner ? -1 : seed % 6 - 1;
            // The setup is filled by a routine and may be read only once that has finished.
            Finish(setup.ConfigureForQuickPlay(players, min, max, new GameRandom(seed)));
            // A number asked for must be met exactly, unless fewer spirits are available: 3
            // players with 2 spirits give 2. With 0 or -1 anything from 1 up to the limit of the
            // level will do.
            int most = Math.Min(players > 0 ? players : GameConstants.MaxSpiritsByExperienceLevel[(int)level], GameConstants.AvailableSpirits.Count);

            Assert.InRange(setup.Spirits.Count, players > 0 ? most : 1, most);
            Assert.Equal(setup.Spirits.Count, setup.Spirits.Distinct().Count());
            // There must be as many different boards as spirits, or two spirits would have to
            // share one.
            Assert.Equal(setup.Spirits.Count, setup.Boards.Distinct().Count());
            Assert.Equal(level == PlayerExperienceLevel.Beginner ? [PracticeModeType.NoBlightCard] : [], setup.PracticeModes);
            Assert.Equal(level == PlayerExperienceLevel.Beginner ? setup.Spirits : [], setup.ProgressionSpirits);

            // Where no band was asked for, the drawn game is measured against the range of the
            // level.
            if (min < 0)
                (min, max) = (GameConstants.MinDifficultyByExperienceLevel[(int)level], GameConstants.MaxDifficultyByExperienceLevel[(int)level]);

            // Nothing makes a game harder as long as no adversary has rules.
            if (GameConstants.AvailableAdversaries.Count == 0)
                (min, max) = (0, 0);

            var game = new GameController(setup.CreateGame());
            Assert.InRange(game.GetDifficultyRating(), min, max);
            Assert.Equal(TypedPreferences.GetBool(GameConstants.UsingThematicMapKey), game.IslandController.IsThematic);
        }
    }

    [Fact]
    public void NoMoreSpiritsAreOfferedThanAreReady()
    {
        GameConstants.SetPlayerExperienceLevel(PlayerExperienceLevel.Expert);
        Open(AppScreens.MainMenu);
        ClickEntry("Quick Play");
        var menu = Player.Find<QuickPlayMenu>();
        // At most 4 players can be chosen, and fewer if there aren't enough spirits.
        Assert.Equal(Math.Min(4, GameConstants.AvailableSpirits.Count), menu.PlayersButtons.Count(button => button.IsLive));

        // The last live button stands for the most players on offer, the case in which spirits
        // would run out first.
        Player.Click(menu.PlayersButtons.Last(button => button.IsLive));

        // Difficulty is a choice only if there are adversaries. Otherwise the number of players
        // alone starts the game.
        if (GameConstants.AvailableAdversaries.Count > 0)
            Player.Click(menu.DifficultyButtons[0]);

        Player.Until(() => MenuController.TopViewController == AppScreens.Loading, seconds: 5);
    }

    /// <summary>Whoever thinks better of it, up to the last question, goes on with his game.</summary>
    [Fact]
    public void TheGameInProgressStaysUntilEverythingIsChosen()
    {
        GameConstants.SetPlayerExperienceLevel(PlayerExperienceLevel.Intermediate);
        SaveGame();
        Open(AppScreens.MainMenu);
        ClickEntry("Quick Play");
        var menu = Player.Find<QuickPlayMenu>();
        Player.Click(menu.PlayersButtons[1]);
        Player.Click(menu.DifficultyButtons[2]);
        Click("Keep It");
        Frames();
        Assert.Equal((true, AppScreens.MainMenu), (GameSerializer.IsContinueValid(), MenuController.TopViewController));

        // After "Keep It" the menu must still be open with the players chosen, so that the
        // difficulty alone brings the question back.
        Player.Click(menu.DifficultyButtons[2]);
        Click("Abandon");
        Player.Until(() => MenuController.TopViewController == AppScreens.Loading, seconds: 5);
        Assert.False(GameSerializer.HasContinue());
    }

    /// <summary>
    /// Starts the routine on the container, which must have been created before, and lets the
    /// program run until it is done, for 5 seconds at most.
    /// </summary>
    private void Finish(Routine routine)
    {
        var handle = NewGameDataContainer.Instance!.Start(routine);
        Player.Until(() => handle.IsDone, seconds: 5);
    }
}
