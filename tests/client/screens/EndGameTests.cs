using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Screens;

/// <summary>The end of a game and the ways on from there.</summary>
public sealed class EndGameTests : ScreenTest
{
    [Theory]
    [InlineData(EndingResult.WinTerrorVictory, PlayerExperienceLevel.Beginner, "Next Level")]
    [InlineData(EndingResult.WinTerrorVictory, PlayerExperienceLevel.Expert, "")]
    [InlineData(EndingResult.LoseTooMuchBlight, PlayerExperienceLevel.Beginner, "Try Again")]
    public void OnlyWhatMakesSenseIsOffered(EndingResult ending, PlayerExperienceLevel level, string offered)
    {
        GameConstants.SetPlayerExperienceLevel(level);
        End(ending);
        Assert.Equal(offered, string.Concat(((string[])["Next Level", "Try Again"]).Where(IsSeen)));

        Click("Main Menu");
        Frames();
        Assert.Equal(AppScreens.MainMenu, MenuController.TopViewController);
        Assert.Null(EndGameDataContainer.Instance);
    }

    [Fact]
    public void TryingAgainDealsTheSameGameAnew()
    {
        var game = End(EndingResult.LoseTimeRunsOut);
        Click("Try Again");
        var again = NewGameDataContainer.Instance!.CreateGame();
        Assert.Equal(AppScreens.Loading, MenuController.TopViewController);
        Assert.Equal(game.Game.Spirits.Select(spirit => (spirit.Identifier, spirit.StartingIslandBoard!.Identifier)), again.Spirits.Select(spirit => (spirit.Identifier, spirit.StartingIslandBoard!.Identifier)));
        Assert.Equal(game.Game.BoardLayout, again.BoardLayout);
        Assert.NotEqual(game.Game.RandomSeed, again.RandomSeed);
    }

    [Fact]
    public void TheBackKeyClosesTheDetailsOnly()
    {
        End(EndingResult.WinInvadersDestroyed);
        Click("Details");
        Assert.True(IsSeen("Victory"));
        Player.Press(Key.Escape);
        Assert.False(IsSeen("Victory"));
        Player.Press(Key.Escape);
        Assert.Equal(AppScreens.EndGame, MenuController.TopViewController);
    }

    [Fact]
    public void WithoutAGameThereIsOnlyTheMenu()
    {
        Open(AppScreens.MainMenu);
        MenuController.PushViewController(AppScreens.EndGame);
        Frames(8);
        Assert.Equal(AppScreens.MainMenu, MenuController.TopViewController);
    }

    private GameController End(EndingResult ending)
    {
        Open(AppScreens.MainMenu);
        var game = new GameController(PlayableContent.CreateGame(3, ["B", "D"], ["VitalStrengthOfTheEarth", "RiverSurgesInSunlight"]));
        var action = new GameOverAction(game, null, ending);
        action.DoAction();
        EndGameDataContainer.CreateInstance(dontDestroy: true).GameOverAction = action;
        MenuController.PushViewController(AppScreens.EndGame);
        Frames();
        return game;
    }
}
