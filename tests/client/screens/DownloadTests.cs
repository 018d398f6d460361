/*
 * Runs downloads against a LoopbackServer in the test's own process: a saved game through
 * DownloadContinuePanel and the game data through SplashScreenViewController. A test starts the
 * download on its screen, lets WaitUntil run frames until it has ended or shown a result, and then
 * checks the files on disk, the labels and the screen reached. A further test covers the progress
 * text alone.
 */
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.Services;
using Quillmarsh.Emberveil.Tests.Client.ServicesDownload;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Screens;

/// <summary>What screens fetch from a server: the game's own data, and saved games.</summary>
// They run after all others, so the stage is free.
[Collection(nameof(RemoteFileTests))]
public sealed class DownloadTests : ScreenTest
{
    /// <summary>Whatever comes instead of a saved game, the player can go on with his own.</summary>
    [Theory]
    [InlineData(true, null)]
    [InlineData(false, "Could not load game file.")]
    public void OnlyASoundGameReplacesThatOfThePlayer(bool isSound, string? problem)
    {
        // Gives the player a game to continue and one undo file. Both must survive a bad download,
        // while a sound one replaces the game and leaves no undo files.
        SaveGame();
        GameSerializer.CopyNextUndoFile();
        byte[] own = File.ReadAllBytes(ContinueFile), other = SaveFormat.Write(PlayableContent.CreateGame(2, ["B"], ["VitalStrengthOfTheEarth"]));
        // The unsound answer has the right length but holds only zeros, so the transfer succeeds
        // and the content alone can be the reason to reject it.
        using var server = new LoopbackServer(_ => LoopbackServer.Write("200 OK", [$"Content-Length: {other.Length}"], isSound ? other : new byte[other.Length]));
        Open(AppScreens.MainMenu);
        var panel = CreatePanel();

        using (var log = new LogLines())
        {
            var download = panel.Start(panel.DebugDownloadFile(server.Address, "theirs"));
            WaitUntil(() => download.IsDone);
            Assert.Equal(isSound, log.Errors.Count == 0);
        }

        Assert.Equal(isSound ? other : own, File.ReadAllBytes(ContinueFile));
        Assert.Equal(isSound ? 0 : 1, GameSerializer.GetUndoFiles().Count);
        Assert.Equal(isSound ? AppScreens.Loading : AppScreens.MainMenu, MenuController.TopViewController);
        // Nothing overwrites the progress message on success, so the label still names the
        // download.
        Assert.StartsWith(problem ?? "Downloading theirs...", panel.DebugErrorLabel.Text);
    }

    /// <summary>The menu isn't there before the data is.</summary>
    [Fact]
    public void TheStartGoesOnWhenTheDataHasCome()
    {
        using var folder = new TemporaryFolder();
        using var log = new LogLines();
        // The server's callback reads this variable at each request, so changing it turns the 404
        // into a 200 for the second attempt.
        bool isThere = false;
        using var server = new LoopbackServer(_ => LoopbackServer.Write(isThere ? "200 OK" : "404 Not Found", ["Content-Length: 3"], [1, 2, 3]));
        // An empty menu creates no MenuController, so the Instance awaited below can only come
        // from the real screens registered before the second attempt.
        Scenes.Register(AppScreens.MainMenu, static _ => { });
        Open(AppScreens.SplashScreen);
        var start = Player.Find<SplashScreenViewController>();
        start.DownloadRetryButton = new Node("Retry", start.Node);
        // Hidden at first, so that its appearance tells of the failed download.
        start.DownloadRetryButton.SetActive(false);

        start.Start(start.DownloadFile(server.Address, folder.File("data")));
        WaitUntil(() => start.DownloadRetryButton.IsActive);
        Assert.Contains("404", start.StatusLabel.Text);

        isThere = true;
        AllScreens.Register();
        start.Start(start.DownloadFile(server.Address, folder.File("data")));
        WaitUntil(() => MenuController.Instance != null);
        Assert.Equal([1, 2, 3], File.ReadAllBytes(folder.File("data")));
    }

    /// <summary>
    /// A megabyte is 1,048,576 bytes here: 157,286,400 is exactly 150 of them, and 5,000,000,000
    /// gives 4768.4, shown as 4768. The second size is beyond int, so the sum needs long.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 157_286_400, "Downloading, 75 of 150 MB (50% complete)")]
    [InlineData(0.25f, 5_000_000_000, "Downloading, 1192 of 4768 MB (25% complete)")]
    public void TheProgressIsToldInMegabytes(float progress, long size, string text) => Assert.Equal(text, SplashScreenViewController.GetProgressText(progress, size));

    /// <summary>Frames without a window are far faster than any server.</summary>
    private void WaitUntil(Func<bool> condition) => Player.Until(
        () =>
        {
            // Gives the server some real time between two frames.
            Thread.Sleep(5);
            return condition();
        },
        seconds: 60);

    private static DownloadContinuePanel CreatePanel()
    {
        // Needs an active scene with at least one root, so a screen must be open before this is
        // called.
        var node = Node.Ui("Panel", Scenes.Active!.Roots[0]);
        return node.Add<DownloadContinuePanel>(panel =>
        {
            panel.DebugURLInputField = node.Box("Address", 0, 0, 100, 40).Add<TextField>();
            panel.DebugErrorLabel = node.Label("Error", 0, 0, 100, 40, 20);
            panel.ReplayToggle = node.Switch(0, 0);
        });
    }
}
