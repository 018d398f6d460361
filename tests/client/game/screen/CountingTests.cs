/*
 * Plays a game from the main menu to the last screen and compares the player's statistics with
 * those computed from the finished game. The choices are put into NewGameDataContainer, the
 * loading screen builds the game from them, and a ScreenReader and a ScreenPlayer with a
 * GreedyPlayer carry it to its end. The totals are shared between tests, so Dispose clears them;
 * only from zero do they equal the numbers of a single game.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Emberveil.Tests.Client.Views;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>What is counted during a game and what its journal says afterwards is the same.</summary>
public sealed class CountingTests : ViewTest
{
    /// <summary>
    /// The titled statistics and one for each element. A statistic missing from both sources is not
    /// compared.
    /// </summary>
    private static readonly IReadOnlyList<string> Numbers = [.. DIZivuvaDedere.StatTitles.Keys, .. Constants.AllElementTypes.Select(DIZivuvaDedere.GetElementStat)];

    public override void Dispose()
    {
        TypedPreferences.DeleteAll();
        SocialHelper.Reset();
        base.Dispose();
    }

    /// <summary>From the menu to the last screen, whichever way it ends.</summary>
    [Theory]
    [InlineData(1, "A", "RiverSurgesInSunlight", null)]
    [InlineData(2, "A,B", "LightningsSwiftStrike,Thunderspeaker", null)]
    [InlineData(3, "C", "BringerOfDreamsAndNightmares", "TheKingdomOfSweden")]
    [InlineData(4, "B,D", "OceansHungryGrasp,ShadowsFlickerLikeFlame", "TheKingdomOfEngland")]
    public void TotalsGrowByWhatTheJournalSays(int seed, string boards, string spirits, string? adversary)
    {
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, false);
        MainMenuViewController.StartupAnimationHasBeenShown = true;
        AllScreens.Register();
        Scenes.Load(AppScreens.MainMenu);
        Wait(0.1f);
        var setup = NewGameDataContainer.CreateInstance(dontDestroy: true);
        setup.Spirits.AddRange(spirits.Split(','));
        setup.Boards.AddRange(boards.Split(','));
        setup.BoardLayout = NewGameDataContainer.GetDefaultBoardLayout(setup.Spirits, setup.Boards);
        (setup.Adversary, setup.AdversaryLevel, setup.RandomSeed) = (adversary, adversary == null ? null : 2, seed);
        // The setup has to be complete by now, because the loading screen starts the game from it.
        MenuController.PushViewController(AppScreens.Loading);
        Player.Until(static () => GameScreen.Find() != null, seconds: 20);

        var screen = GameScreen.Find()!;
        screen.Node.Add<ScreenReader>(reader => reader.GameViewController = screen);
        screen.Node.Add<ScreenPlayer>(player => (player.GameViewController, player.CreatePlayer) = (screen, rules => new GreedyPlayer(rules, seed)));
        Player.Until(static () => Scenes.Active?.Name == AppScreens.EndGame, seconds: 3000);

        var game = EndGameDataContainer.Instance!.GameOverAction!.GameController!;
        // Names are paired with their numbers, so a failure shows which statistic differs and not
        // merely two unequal values.
        Assert.Equal(Numbers.Select(stat => (stat, DIZivuvaDedere.GetStatFromGame(game, stat))), Numbers.Select(stat => (stat, SocialHelper.GetStat(stat))));
    }
}
