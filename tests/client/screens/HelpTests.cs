/*
 * Leafs through the manual, opens it from a game and from the menu, and reads its table of
 * contents from sound and damaged text. HelpDataModel turns the table into sections and pages, and
 * the screen is compared with that order. A page appears only some frames after the screen has
 * been pushed, so most tests let frames pass before they look.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Screens;

/// <summary>The manual.</summary>
public sealed class HelpTests : ScreenTest
{
    /// <summary>Through all sections and round to the first page again; each page finds its text, its picture and its icons.</summary>
    [Fact]
    public void AllPagesCanBeLeafedThrough()
    {
        using var log = new LogLines();
        Open(AppScreens.Help);
        // The expected names come from the table the manual itself is built on, so a new page is
        // covered without a change here.
        string[] pages = new HelpDataModel(Assets.Text(HelpPages.Contents)!).Sections.SelectMany(static section => section.Pages).Select(static page => page.Name).ToArray();
        var help = Player.Find<HelpViewController>();

        // One step more than there are pages, to see the way round: with 3 pages, i = 3 expects
        // "1/3" and the first name again.
        for (int i = 0; i <= pages.Length; i++)
        {
            Assert.Equal($"{i % pages.Length + 1}/{pages.Length}", help.PageNumberLabel.Text);
            Assert.Equal(pages[i % pages.Length], Player.Find<HelpPageView>().Node.Name);
            Click("Next");
            Frames();
        }

        // The loop has clicked once more than there are pages and so stands on the second one. Two
        // steps back lead over the first page to the last.
        Click("Previous");
        Click("Previous");
        Assert.Equal($"{pages.Length}/{pages.Length}", help.PageNumberLabel.Text);
        Assert.Empty(log.Warnings.Concat(log.Errors));
    }

    /// <summary>Whatever happens in the game below: its page is there, and no button there leads out of the game.</summary>
    [Theory]
    [InlineData(StateType.SpiritPhase, "help_gameplay_spirit")]
    [InlineData(StateType.Ravage, "help_gameplay_invader2")]
    [InlineData(StateType.TimePasses, "help_gameplay_invader4")]
    [InlineData(StateType.Grow, "help_basics_goal")]
    public void AGameOpensThePageOfItsPhase(StateType state, string page)
    {
        Open(AppScreens.MainMenu);
        var game = new GameController(PlayableContent.CreateGame(1, ["A"], ["RiverSurgesInSunlight"]));
        HelpViewController.ShowForGameState(game.FindStateController(state));
        Frames();
        Assert.Equal(page, Player.Find<HelpPageView>().Node.Name);
        // Grow opens a general page, not one of a phase, and only there may the tutorial be
        // offered, as it would leave the game.
        Assert.Equal(state == StateType.Grow, IsSeen("Play Tutorial"));
    }

    /// <summary>It opens under a pointer that is in use.</summary>
    [Fact]
    public void TheWheelMayTurnBeforeThereIsAPage()
    {
        Open(AppScreens.MainMenu);
        MenuController.PushViewController(AppScreens.Help);
        // One frame is enough for the screen but not for its page, which the empty page number
        // proves. Scrolling in this state must do no harm, and the page must still come.
        Frames(1);
        var help = Player.Find<HelpViewController>();
        Assert.Empty(help.PageNumberLabel.Text);
        help.ScrollView.OnScroll(new(), 1);
        Frames();
        Assert.NotEmpty(help.PageNumberLabel.Text);
    }

    [Fact]
    public void TheTutorialAsksBeforeAGameIsLost()
    {
        SaveGame();
        Open(AppScreens.MainMenu);
        MenuController.PushViewController(AppScreens.Help);
        Frames();
        Click("Play Tutorial");
        Frames();
        Click("Keep It");
        Frames();
        // Declining must keep both the saved game and the open manual.
        Assert.True(File.Exists(ContinueFile) && Player.Find<HelpViewController>().IsLive);

        Click("Play Tutorial");
        Frames();
        Click("Abandon");
        Frames(10);
        Assert.False(File.Exists(ContinueFile));
        Assert.True(NewGameDataContainer.Instance!.IsTutorial);
    }

    /// <summary>
    /// The first row breaks off at a section without pages, yet keeps page 1 before it. The second
    /// is sound: a page marked standaloneOnly is left out, and 1.0 passes as an atlas number. The
    /// third yields no pages at all.
    /// </summary>
    [Theory]
    [InlineData("""{"sections": [{"id": "a", "title": "A", "pages": [{"id": "1", "title": "", "atlas": 0}]}, {"id": "b"}]}""", "a1")]
    [InlineData("""{"sections": [{"id": "a", "title": "A", "pages": [{"id": "1", "title": "", "atlas": 0, "standaloneOnly": true}, {"id": "2", "title": "", "atlas": 1.0}]}]}""", "a2")]
    [InlineData("no table", "")]
    public void ADamagedTableKeepsWhatCameBefore(string json, string expected)
    {
        // Only the row with "standaloneOnly" is a sound table, so that word decides below whether
        // errors must be logged.
        using var log = new LogLines();
        Assert.Equal(expected, string.Join(' ', new HelpDataModel(json).Sections.SelectMany(static section => section.Pages).Select(static page => page.Section.Identifier + page.Identifier))); Assert.Equal(!json.Contains("standaloneOnly"), log.Errors.Count > 0);
    }
}
