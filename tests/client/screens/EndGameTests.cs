/*
 * Runs games to an ending and checks what the end screen offers, counts, shares and leads on to.
 * All but the last test go through End, which opens the main menu, builds a game with two spirits,
 * carries out a GameOverAction and pushes the end screen above the menu. The action is handed over
 * in the static EndGameDataContainer, so it must lie there before the push. Experience level and
 * practice modes have to be settled before the ending. The tests then act as the player would, and
 * let frames pass where a change of screen needs them.
 */
using System.Numerics;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Screens;

/// <summary>The end of a game and the ways on from there.</summary>
public sealed class EndGameTests : ScreenTest
{
    /// <summary>
    /// Used both as visible text and as the name of the button's node, so the two have to stay
    /// alike.
    /// </summary>
    private const string Rise = "Play as Intermediate";

    /// <summary>
    /// An empty offer stands for neither button, and then the "Next: play" hint must be there
    /// instead. An expert who wins is such a case, since no level lies above his.
    /// </summary>
    [Theory]
    [InlineData(EndingResult.WinTerrorVictory, PlayerExperienceLevel.Beginner, Rise)]
    [InlineData(EndingResult.WinTerrorVictory, PlayerExperienceLevel.Expert, "")]
    [InlineData(EndingResult.LoseTooMuchBlight, PlayerExperienceLevel.Beginner, "Try Again")]
    public void OnlyWhatMakesSenseIsOffered(EndingResult ending, PlayerExperienceLevel level, string offered)
    {
        GameConstants.SetPlayerExperienceLevel(level);
        End(ending);
        // Joining whatever is seen checks both buttons at once: if both were shown, the text would
        // be "Play as IntermediateTry Again" and fit no row.
        Assert.Equal(offered, string.Concat(((string[])[Rise, "Try Again"]).Where(IsSeen)));
        Assert.Equal(offered.Length == 0, IsSeen("Next: play"));

        Click("Main Menu");
        Frames();
        Assert.Equal(AppScreens.MainMenu, MenuController.TopViewController);
        Assert.Null(EndGameDataContainer.Instance);
    }

    /// <summary>The last explorers have just left before the player's eyes, though the rules end with them on the island.</summary>
    [Theory]
    [InlineData(EndingResult.WinInvadersDestroyed, false)]
    [InlineData(EndingResult.LoseTimeRunsOut, true)]
    public void NoInvaderIsLeftOnAFreeIsland(EndingResult ending, bool isSeen)
    {
        // Assigned inside the callback because the game comes into being only within End, and kept
        // to look up the view of this very piece afterwards.
        PieceController? explorer = null;
        End(ending, prepare: game =>
        {
            explorer = game.CreateIslandPiece(IslandPieceType.Explorer);
            game.IslandController.LandControllers[5].Location.AddPiece(explorer!.Piece);
        });
        var screen = Player.Find<EndGameViewController>();
        // The island may not be there yet when End returns, so the view is waited for before it is
        // searched.
        Player.Until(() => screen.IslandView != null, seconds: 10);
        // No view found means the piece isn't drawn. The explorer was put on the land in both
        // rows, so only the kind of ending makes the difference.
        Assert.Equal(isSeen, screen.IslandView!.FindPieceView(explorer!) != null);
    }

    [Fact]
    public void TryingAgainDealsTheSameGameAnew()
    {
        var game = End(EndingResult.LoseTimeRunsOut);
        Click("Try Again");
        // The button only leaves the setup behind. The test creates the game from it to compare
        // the two.
        var again = NewGameDataContainer.Instance!.CreateGame();
        Assert.Equal(AppScreens.Loading, MenuController.TopViewController);
        // Spirits are compared by identifier, as the two games hold objects of their own, and
        // together with their boards, so that a spirit moved to another board would be noticed.
        // Only the seed has to differ, or the same cards would come again.
        Assert.Equal(game.Game.Spirits.Select(spirit => (spirit.Identifier, spirit.StartingIslandBoard!.Identifier)), again.Spirits.Select(spirit => (spirit.Identifier, spirit.StartingIslandBoard!.Identifier)));
        Assert.Equal(game.Game.BoardLayout, again.BoardLayout);
        Assert.NotEqual(game.Game.RandomSeed, again.RandomSeed);
    }

    /// <summary>Easier rules are no reason to wait, as long as it is only the missing blight card.</summary>
    [Theory]
    [InlineData("", true, true)]
    [InlineData("NoBlightCard", true, false)]
    [InlineData("NoBlightCard UnlimitedUndo", false, false)]
    public void ABeginnerRisesAfterAFairVictory(string practiceModes, bool isOffered, bool hasStatistics)
    {
        GameConstants.SetPlayerExperienceLevel(PlayerExperienceLevel.Beginner);
        End(EndingResult.WinTerrorVictory, practiceModes);
        // Of the three rows only "NoBlightCard" expects the hint checked next: the rise is offered
        // and statistics are missing. Without practice modes there are statistics, and with
        // UnlimitedUndo there is no offer.
        Assert.Equal((isOffered, hasStatistics), (IsSeen(Rise), IsSeen("Statistics")));

        // Only who has played without a blight card is told that his next game has one.
        Assert.Equal(isOffered && !hasStatistics, IsSeen("a blight card joins the game"));
    }

    /// <summary>Nothing else of the victory goes: it can still be looked at and shared. The main menu doesn't ask again how experienced he is.</summary>
    [Fact]
    public void WhoeverRisesIsToldWhereHisNextGameBegins()
    {
        // With this flag unset the menu asks for the experience before a new game. Reaching the
        // new game screen at the end, with no answer given, shows that rising has settled the
        // question.
        TypedPreferences.SetBool(GameConstants.MainMenuIntroPopupHasBeenShownKey, false);
        End(EndingResult.WinTerrorVictory);

        // Where another button comes to lie.
        var place = Player.FindPlace(Player.Find<Button>(button => button.Node.Name == Rise))!.Value + new Vector2(60, 0);
        Player.Click(place);
        // The second half of a double click. The button is gone by now, so the click must neither
        // open the details nor leave the screen.
        Player.Click(place);
        Assert.Equal((PlayerExperienceLevel.Intermediate, AppScreens.EndGame), (GameConstants.GetPlayerExperienceLevel(), MenuController.TopViewController));
        Assert.False(IsSeen(Rise));
        Assert.False(Player.Find<EndGameViewController>().DetailsPanel.IsActive);
        Assert.True(IsSeen("Share") && IsSeen("Details") && IsSeen("New Game"));

        Click("Main Menu");
        Frames();
        ClickEntry("New Game");
        Frames();
        Assert.Equal(AppScreens.NewGame, MenuController.TopViewController);
    }

    /// <summary>What is open closes first, then the key leads to the menu, never back into the game that is over.</summary>
    [Theory]
    [InlineData("Details", "Victory")]
    [InlineData("Statistics", "This Game")]
    public void TheBackKeyClosesThenLeaves(string button, string content)
    {
        End(EndingResult.WinInvadersDestroyed);
        Click(button);
        Assert.True(IsSeen(content));
        // The panel closes at once, without further frames. Only the second press changes the
        // screen and needs them.
        Player.Press(Key.Escape);
        Assert.False(IsSeen(content));
        Assert.Equal(AppScreens.EndGame, MenuController.TopViewController);
        Player.Press(Key.Escape);
        Frames();
        Assert.Equal(AppScreens.MainMenu, MenuController.TopViewController);
    }

    [Fact]
    public void AGameCountsOnceHoweverOftenItsEndIsSeen()
    {
        End(EndingResult.LoseTimeRunsOut);
        // The same ended game is shown a second time. If each showing counted, there would be 2
        // losses instead of 1.
        Open(AppScreens.EndGame);
        Assert.Equal((0, 1), (GetStat("Wins_RiverSurgesInSunlight"), GetStat("Losses_RiverSurgesInSunlight")));

        // The win is expected as 0, so a statistic without any win must not come back as null.
        static int? GetStat(string name) => SocialHelper.GetStat(name);
    }

    /// <summary>Without a desktop, or with one that can't be written, the player reads so, and the buttons come back.</summary>
    [Theory]
    [InlineData(true, "Screenshot shared!")]
    [InlineData(false, "Could not share screenshot, please try again.")]
    public void ThePictureGoesOntoTheDesktop(bool hasDesktop, string result)
    {
        using var desktop = new TemporaryFolder();
        using var log = new LogLines();
        End(EndingResult.WinTerrorVictory);
        var screen = Player.Find<EndGameViewController>();
        // "missing" is a path inside the temporary folder at which nothing is created, so the
        // picture has no folder to go to.
        screen.ScreenshotPanel.DesktopFolder = hasDesktop ? desktop.Path : desktop.File("missing");
        Click("Share");
        Player.Until(() => IsSeen(result), seconds: 2);
        Assert.True(IsSeen("Main Menu"));
        // A failure has to leave an error in the log, and a success none.
        Assert.Equal(hasDesktop, log.Errors.Count == 0);
        // The existing parent folder is searched in both cases, so the failed one yields 0 files
        // instead of an exception.
        Assert.Equal(hasDesktop ? 1 : 0, Directory.GetFiles(desktop.Path, "Emberveil Screenshot *.jpg").Length);
        // The text reaches the clipboard whether or not the picture could be written.
        Assert.Equal("I saved Emberveil from the Invaders! #Emberveil", Stage.Screen.ClipboardText);
        Player.Until(() => !IsSeen(result), seconds: 5);
    }

    [Fact]
    public void WithoutAGameThereIsOnlyTheMenu()
    {
        Open(AppScreens.MainMenu);
        MenuController.PushViewController(AppScreens.EndGame);
        // Nothing has filled a container here, so the screen has no game to show and must go back
        // by itself. The frames give it time for that.
        Frames(8);
        Assert.Equal(AppScreens.MainMenu, MenuController.TopViewController);
    }

    /// <summary>
    /// Leaves the end screen open above the main menu and returns the finished game for comparison.
    /// The callback gets the game before it ends, to put pieces on the island.
    /// </summary>
    private GameController End(EndingResult ending, string practiceModes = "", Action<GameController>? prepare = null)
    {
        Open(AppScreens.MainMenu);
        string[] spirits = ["VitalStrengthOfTheEarth", "RiverSurgesInSunlight"], boards = ["B", "D"];
        // The fixed seed gives a known value that a repeated game must not share. Empty entries
        // are removed because splitting "" would otherwise yield one empty name, on which
        // Enum.Parse throws.
        var game = new GameController(new(
            boards,
            DefaultBoardLayout.Create(boards),
            spirits,
            randomSeed: 3,
            practiceModes: practiceModes.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<PracticeModeType>)));
        prepare?.Invoke(game);
        var action = new GameOverAction(game, null, ending);
        action.DoAction();
        EndGameDataContainer.CreateInstance(dontDestroy: true).GameOverAction = action;
        MenuController.PushViewController(AppScreens.EndGame);
        Frames();
        return game;
    }
}
