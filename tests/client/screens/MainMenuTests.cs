/*
 * Walks through the main menu as a player does: start, first question about experience, intro,
 * saved games, achievements and the messages about files that can't be read or written. The
 * starting state is laid in preferences, files and static members before Open, because the menu
 * has to meet it when it opens. Entries are then chosen with ClickEntry and answers with Click,
 * and the top of the MenuController stack tells where the player has arrived. Some tests put empty
 * scenes in place of larger screens, since only the arrival matters.
 */
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Screens;

/// <summary>The main menu, used with the pointer and the back key.</summary>
public sealed class MainMenuTests : ScreenTest
{
    /// <summary>
    /// Only the first sentence of the question. The test for games in progress appends the one
    /// about the loss.
    /// </summary>
    private const string AbandonQuestion = "Are you sure you want to abandon your game in progress?";

    [Fact]
    public void TheProgramStartsIntoTheMenu()
    {
        Open(AppScreens.SplashScreen);
        Player.Until(() => Scenes.Find(AppScreens.SplashScreen) == null, seconds: 60);
        // A stack of 1 shows that the menu has replaced the splash screen and doesn't lie above
        // it, so going back can't lead there.
        Assert.Equal((AppScreens.MainMenu, 1), (MenuController.TopViewController, MenuController.Instance!.PushedViewControllerStack.Count));
    }

    [Fact]
    public void ABeginnersFirstGameIsTheTutorial()
    {
        // Without this key the menu takes the player for a new one and asks for his experience
        // before it follows the entry.
        TypedPreferences.DeleteKey(GameConstants.MainMenuIntroPopupHasBeenShownKey);
        Open(AppScreens.MainMenu);
        ClickEntry("Quick Play");
        Click("Beginner");
        Assert.True(IsSeen("interactive tutorial"));
        Click("Play Tutorial");

        var setup = NewGameDataContainer.Instance!;
        Assert.Equal((AppScreens.Loading, true), (MenuController.TopViewController, setup.IsTutorial));
        // Spirits and boards are joined into one list, so this also shows that there is exactly
        // one of each.
        Assert.Equal(["RiverSurgesInSunlight", "C"], [.. setup.Spirits, .. setup.Boards]);
        Assert.Equal(["RiverSurgesInSunlight"], setup.CreateGame().Spirits.Select(spirit => spirit.Identifier));
    }

    /// <summary>Whoever has finished the tutorial isn't even offered it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ABeginnerMayPlayWithoutTheTutorial(bool hasFinishedIt)
    {
        TypedPreferences.DeleteKey(GameConstants.MainMenuIntroPopupHasBeenShownKey);

        // Stands for a finished tutorial. The menu then leaves out the question whose answers are
        // "Play Tutorial", "Skip Tutorial" and the like.
        if (hasFinishedIt)
            TypedPreferences.SetBool(GameConstants.EnablePostTutorialHintsKey, true);

        // An empty scene takes the place of the real one, as only the way there is tested.
        Scenes.Register(AppScreens.NewGame, static _ => { });
        Open(AppScreens.MainMenu);
        ClickEntry("New Game");
        Click("Beginner");

        if (!hasFinishedIt)
        {
            Assert.True(IsSeen("Skip Tutorial"));
            Click("Play");
        }

        Frames();
        Assert.Equal(AppScreens.NewGame, MenuController.TopViewController);
    }

    /// <summary>In some windows an answer comes to lie where the entry was clicked.</summary>
    [Fact]
    public void ADoubleClickAnswersNoQuestion()
    {
        TypedPreferences.DeleteKey(GameConstants.MainMenuIntroPopupHasBeenShownKey);
        Open(AppScreens.MainMenu);
        ClickEntry("New Game");
        // The question is opened once just to learn where "Expert" lies, then closed again, so
        // that the pointer can wait there before it reopens.
        var place = Player.FindPlace(Player.Find<Button>(static button => button.Node.Name == "Expert"))!.Value;
        Player.Press(Key.Escape);
        Frames();

        Player.MoveTo(place);
        // Called directly because a click on the entry would take the pointer away from the place
        // of the answer.
        Player.Find<MainMenuViewController>().NewGame();
        // Comes in the same moment as the question and hits "Expert", but must not count. The same
        // click half a second later does.
        Player.Click(place);
        Assert.True(IsSeen("How experienced are you?"));

        // Whoever has read it is heard.
        Player.Wait(0.5f);
        Player.Click(place);
        Assert.False(IsSeen("How experienced are you?"));
    }

    [Fact]
    public void WhoeverLeavesTheFirstQuestionBeginsNoGame()
    {
        TypedPreferences.DeleteKey(GameConstants.MainMenuIntroPopupHasBeenShownKey);
        Open(AppScreens.MainMenu);
        ClickEntry("Quick Play");
        // Leaving the question must also drop the entry that raised it, or Quick Play would go on
        // without an answer.
        Player.Press(Key.Escape);
        Frames();
        Assert.False(IsSeen("How experienced are you?"));
        Assert.Equal(AppScreens.MainMenu, MenuController.TopViewController);
    }

    /// <summary>
    /// Each entry is chosen twice, first to keep the game and then to abandon it, so the second
    /// round also shows that a refusal leaves the menu usable.
    /// </summary>
    [Theory]
    [InlineData("Quick Play", AppScreens.Loading)]
    [InlineData("New Game", AppScreens.NewGame)]
    [InlineData("Tutorial", AppScreens.Loading)]
    public void NoGameInProgressGoesWithoutAQuestion(string entry, string screen)
    {
        Scenes.Register(AppScreens.NewGame, static _ => { });
        SaveGame();
        Open(AppScreens.MainMenu);
        ClickEntry(entry);
        Frames();
        Assert.True(IsSeen(AbandonQuestion + " It will count as a loss in your statistics."));
        Click("Keep It");
        Frames();
        Assert.True(GameSerializer.IsContinueValid());
        // Asking alone must not book the loss. It is counted once, and only after "Abandon".
        Assert.Equal(0, SocialHelper.GetStat("Losses_RiverSurgesInSunlight"));
        Assert.Equal(AppScreens.MainMenu, MenuController.TopViewController);

        ClickEntry(entry);
        Frames();
        Click("Abandon");
        Frames();
        Assert.False(GameSerializer.HasContinue());
        Assert.Equal(1, SocialHelper.GetStat("Losses_RiverSurgesInSunlight"));
        Assert.Equal(screen, MenuController.TopViewController);
    }

    [Fact]
    public void ADamagedGameIsToldAndDoesNotStandInTheWay()
    {
        using var expected = new LogLines();
        SaveGame();
        byte[] file = File.ReadAllBytes(ContinueFile);
        // Half of a real save begins correctly and then breaks off, so reading must cope with an
        // end in the middle.
        File.WriteAllBytes(ContinueFile, file[..(file.Length / 2)]);
        Open(AppScreens.MainMenu);
        Assert.True(IsSeen("Your last game can't be read."));
        Assert.False(IsSeen("Continue"));

        // What can't be continued can't be abandoned either: the entry must lead straight to
        // loading, without the question.
        ClickEntry("Quick Play");
        Frames();
        Assert.Equal(AppScreens.Loading, MenuController.TopViewController);
    }

    [Fact]
    public void AFolderThatCannotBeWrittenIsToldAndTheGameGoesOn()
    {
        using var expected = new LogLines();
        // The path is static and shared with whatever runs next, so the old one is kept and put
        // back even if a check fails. GetTempFileName creates the file, which is what blocks the
        // folder.
        string folder = GameSerializer.PersistentDataPath, file = Path.GetTempFileName();

        try
        {
            // No folder can stand where a file is.
            GameSerializer.PersistentDataPath = file;
            Open(AppScreens.MainMenu);
            Assert.True(IsSeen("can't be saved"));
            ClickEntry("Quick Play");
            Frames();
            Assert.Equal(AppScreens.Loading, MenuController.TopViewController);
        }
        finally
        {
            GameSerializer.PersistentDataPath = folder;
            File.Delete(file);
        }
    }

    /// <summary>Another program may hold the file, for a while.</summary>
    [Fact]
    public void OptionsThatCannotBeWrittenAreTold()
    {
        using var expected = new LogLines();
        string file = Path.Combine(GameSerializer.PersistentDataPath, PreferenceStore.FileName);
        File.Delete(file);
        // A folder under the name of the file makes writing fail, and the one inside keeps it from
        // being removed like an empty folder.
        Directory.CreateDirectory(Path.Combine(file, "taken"));

        try
        {
            // The save fails here, before the menu opens, so that the menu has something to tell.
            TypedPreferences.Save();
            Open(AppScreens.MainMenu);
            Assert.True(IsSeen("Your options and statistics can't be saved"));
        }
        finally
        {
            Directory.Delete(file, recursive: true);
        }

        // With the obstacle gone, opening the menu must be enough: the message is gone and the
        // file is back, though the test doesn't call Save a second time.
        Open(AppScreens.MainMenu);
        Assert.False(IsSeen("can't be saved"));
        Assert.True(File.Exists(file));
    }

    [Fact]
    public void DamagedAchievementsAreToldAndKept()
    {
        using var expected = new LogLines();
        using var folder = new TemporaryFolder();
        // The broken file has to lie there before the service is created over the folder.
        File.WriteAllText(folder.File(LocalGamesService.FileName), "{");
        SocialHelper.Service = new LocalGamesService(folder.Path);
        Open(AppScreens.MainMenu);
        Assert.True(IsSeen($"The old file is kept as {LocalGamesService.DamagedFileName}"));
        Assert.True(File.Exists(folder.File(LocalGamesService.DamagedFileName)));
    }

    [Fact]
    public void TheBackKeyEndsTheIntroThenAsksThenCloses()
    {
        OpenWithIntro();
        var menu = Player.Find<MainMenuViewController>();
        // During the intro the names of the entries aren't shown yet, which serves here and below
        // as the sign that it still runs.
        Assert.False(IsSeen("Options"));

        // Each press does one thing only: the first ends the intro without asking, the second asks
        // whether to quit, the third takes the question back.
        Player.Press(Key.Escape);
        Assert.True(IsSeen("Options"));
        Assert.False(menu.QuitConfirmPopup.IsActive);

        Player.Press(Key.Escape);
        Assert.True(menu.QuitConfirmPopup.IsActive);

        Player.Press(Key.Escape);
        Assert.False(menu.QuitConfirmPopup.IsActive);

        ClickEntry("Options");
        Frames();
        Assert.NotNull(Scenes.Find(AppScreens.Options));
        // With the options open the key belongs to them. It must not reach the menu below and
        // raise the quit question as well.
        Player.Press(Key.Escape);
        Frames();
        Assert.Null(Scenes.Find(AppScreens.Options));
        Assert.False(menu.QuitConfirmPopup.IsActive);
    }

    /// <summary>The first click must count, long before the flags are there.</summary>
    [Fact]
    public void EntriesCanBeClickedDuringTheIntro()
    {
        OpenWithIntro();
        Player.Wait(0.5f);
        // The entry has to react although its name isn't readable yet.
        ClickEntry("Options");
        Frames();
        Assert.NotNull(Scenes.Find(AppScreens.Options));
    }

    /// <summary>Whoever clicks a symbol before its flag stands is on his way to a secret achievement.</summary>
    [Fact]
    public void OnlyClicksBeforeTheFlagAreRemembered()
    {
        OpenWithIntro();
        Player.Wait(0.5f);
        ClickEntry("Options");
        Frames();
        // The first press closes the options, the second ends the intro. Quick Play is therefore
        // clicked after its flag stands and must not be remembered, which leaves "Options" alone
        // in the set.
        Player.Press(Key.Escape);
        Frames();
        Player.Press(Key.Escape);
        ClickEntry("Quick Play");
        Assert.Equal(["Options"], SocialHelper.GetProgressHashset(DIZivuvaDedere.Achievement_MainMenuNoText));
    }

    /// <summary>The end of the guided part leaves a setting behind, and the achievement can't be missed.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void WhoeverFinishedTheTutorialHasHisFirstAchievement(bool isFinished, int earned)
    {
        // The value is false on purpose: that the setting exists is what counts, not whether the
        // hints are on.
        if (isFinished)
            TypedPreferences.SetBool(GameConstants.EnablePostTutorialHintsKey, false);

        Open(AppScreens.MainMenu);
        ClickEntry("Achievements");
        Frames();
        Assert.Equal(AppScreens.Achievements, MenuController.TopViewController);
        Assert.True(IsSeen($"{earned} of {Achievement.All.Count}"));
        // Also finds a missing picture of achievements not yet earned. The name is passed along so
        // that a failure tells which one.
        Assert.All(Achievement.All, static achievement => Assert.True(Assets.Exists(achievement.Emblem), achievement.Emblem));
        Click("Back");
        Frames();
        Assert.Equal(AppScreens.MainMenu, MenuController.TopViewController);
    }

    [Fact]
    public void AnAchievementIsToldWithIcons()
    {
        Open(AppScreens.MainMenu);
        ClickEntry("Achievements");
        Frames();
        // A made-up achievement goes into an existing row. The text before the icon must stay
        // readable, while the name in braces must give way to the picture.
        Player.Find<AchievementsViewController>().Rows[0].Configure(new("New", "New", "Add 20 {Presence}.", "icons/Presence"));
        Assert.True(IsSeen("Add 20 "));
        Assert.False(IsSeen("{Presence}"));
    }

    [Fact]
    public void EveryEntryGetsItsFlagInTheEnd()
    {
        Scenes.Register(AppScreens.NewGame, static _ => { });
        Scenes.Register(AppScreens.CardBrowser, static _ => { });
        MainMenuViewController.StartupAnimationHasBeenShown = false;
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, true);
        // Without a saved game there would be no "Continue" among the entries.
        SaveGame();
        Open(AppScreens.MainMenu);
        var entries = new List<MainMenuButton>();
        Player.Find<MainMenuViewController>().Node.GetInChildren(entries);
        // Superset asks only that these titles are among the entries, so others may stand beside
        // them.
        Assert.Superset(new HashSet<string>(["Continue", "New Game", "Quick Play", "Options", "Card Library", "Quit"]), entries.Select(entry => entry.Title).ToHashSet());
        Player.Until(() => entries.TrueForAll(entry => entry.FlagPlanted), seconds: 30);
        ClickEntry("Card Library");
        Frames();
        Assert.Equal(AppScreens.CardBrowser, MenuController.TopViewController);
    }

    /// <summary>
    /// Both settings are needed before the menu opens: the static flag would otherwise count the
    /// intro as already shown, and without animations there is none to watch.
    /// </summary>
    private void OpenWithIntro()
    {
        MainMenuViewController.StartupAnimationHasBeenShown = false;
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, true);
        Open(AppScreens.MainMenu);
    }
}
