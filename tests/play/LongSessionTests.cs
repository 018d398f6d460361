using System.Runtime.CompilerServices;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Tests.Client.GamePanels;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Play;

/// <summary>Somebody plays one game after the other without leaving the program.</summary>
public sealed class LongSessionTests : ViewTest
{
    private const int Games = 4;

    private static readonly string[] Screens =
        [AppScreens.NewGame, AppScreens.Help, AppScreens.Options, AppScreens.Credits, AppScreens.CardBrowser, AppScreens.Statistics, AppScreens.Achievements];

    public override void Dispose()
    {
        TypedPreferences.DeleteAll();
        base.Dispose();
    }

    /// <summary>Whatever still holds on to a view of an old game would keep all of that game, its island included.</summary>
    [Theory]
    [InlineData(BoardStyle.Textured3D)]
    [InlineData(BoardStyle.Classic2D)]
    public void NothingStaysBehindOfAGameThatWasLeft(BoardStyle style)
    {
        TypedPreferences.SetInt(GameConstants.BoardStyleKey, (int)style);
        OpenMenu();
        var left = new List<(string What, WeakReference Thing)>();
        var counts = new List<(int Nodes, int Routines)>();

        for (int game = 1; game <= Games; game++)
        {
            left.AddRange(PlayAndLeave(game));
            counts.Add((CountNodes(), Stage.Routines.AliveCount));
        }

        Assert.Empty(FindAlive(left));
        Assert.Single(counts.Distinct());
    }

    /// <summary>The last screen tells of the game for as long as the player likes. By then the island has gone, and after it the rules.</summary>
    [Fact]
    public void NothingStaysBehindOfAGameThatHasEnded()
    {
        OpenMenu();
        var (shown, told) = PlayAndLose();
        Assert.Empty(FindAlive(shown));

        MenuController.PopToRootViewController();
        Wait(2);
        Assert.Empty(FindAlive(told));
    }

    /// <summary>Pictures and lists that outlive a screen must not hold on to it.</summary>
    [Fact]
    public void NothingStaysBehindOfScreensThatWereLeft()
    {
        OpenMenu();

        // So that the set-up begins with an island.
        NewGameDataContainer.CreateInstance(dontDestroy: true).Boards.Add("A");
        Assert.Empty(FindAlive([.. Screens.Select(Visit)]));
    }

    private static List<string> FindAlive(List<(string What, WeakReference Thing)> left)
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        return [.. left.Where(static entry => entry.Thing.IsAlive).Select(static entry => entry.What)];
    }

    private void OpenMenu()
    {
        TypedPreferences.SetBool(GameConstants.EnableAnimationsKey, false);
        MainMenuViewController.StartupAnimationHasBeenShown = true;
        AllScreens.Register();
        Scenes.Load(AppScreens.MainMenu);
        Wait(0.1f);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private (string What, WeakReference Thing) Visit(string name)
    {
        MenuController.PushViewController(name);
        Player.Until(() => Scenes.Active?.Name == name, seconds: 20);
        Wait(3);
        var screen = new WeakReference(Scenes.Active!.Roots[0]);
        MenuController.PopToRootViewController();
        Wait(2);
        return (name, screen);
    }

    /// <summary>A method of its own: nothing of it is on the stack any more when it has returned.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private List<(string What, WeakReference Thing)> PlayAndLeave(int seed)
    {
        var screen = Enter(seed);
        var left = new List<(string, WeakReference)> { ($"rules {seed} before undo", new(screen.GameController)), ($"island {seed} before undo", new(screen.IslandView)) };
        Answer(screen);

        // An undo is another game on the same screen. A player of its own clicks: the other one would remember what it has last seen.
        if (screen.HUDView!.UndoButton!.Interactable)
            new TestPlayer(Stage).Click(screen.HUDView.UndoButton);

        Player.Until(() => screen.IsWaitingForPlayer, seconds: 60);
        left.AddRange([($"screen {seed}", new(screen)), ($"rules {seed}", new(screen.GameController)), ($"island {seed}", new(screen.IslandView))]);
        MenuController.PopToRootViewController();
        Wait(2);
        return left;
    }

    /// <returns>What showed the game, and what the last screen needs of it.</returns>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private (List<(string What, WeakReference Thing)> Shown, List<(string What, WeakReference Thing)> Told) PlayAndLose()
    {
        var screen = Enter(1);
        List<(string, WeakReference)> shown = [("screen", new(screen)), ("island", new(screen.IslandView))], told = [("rules", new(screen.GameController))];
        var end = new GameOverAction(screen.GameController!, null, EndingResult.LoseTooMuchBlight);
        screen.IntentManager!.Start(screen.GameActionViewFactory!.GetViewForAction(end)!.DidPerformAction(end));
        Player.Until(static () => Scenes.Active?.Name == AppScreens.EndGame, seconds: 60);
        Wait(2);
        return (shown, told);
    }

    private GameViewController Enter(int seed)
    {
        var setup = NewGameDataContainer.CreateInstance(dontDestroy: true);
        setup.Spirits.AddRange(["RiverSurgesInSunlight", "LightningsSwiftStrike"]);
        setup.Boards.AddRange(["A", "B"]);
        setup.BoardLayout = NewGameDataContainer.GetDefaultBoardLayout(setup.Spirits, setup.Boards);
        setup.RandomSeed = seed;
        MenuController.PushViewController(AppScreens.Loading);
        Player.Until(static () => GameScreen.Find() != null, seconds: 20);
        var screen = GameScreen.Find()!;
        screen.Node.Add<ScreenReader>(reader => reader.GameViewController = screen);
        Player.Until(() => screen.IsWaitingForPlayer, seconds: 60);
        return screen;
    }

    private void Answer(GameViewController screen)
    {
        var player = screen.Node.Add<ScreenPlayer>(player => (player.GameViewController, player.CreatePlayer) = (screen, static rules => new GreedyPlayer(rules, 1)));
        int turn = screen.GameController!.TurnIndex;
        Player.Until(() => screen.GameController!.TurnIndex > turn || screen.GameController.IsGameOver, seconds: 600);
        screen.Node.Remove(player);
        Player.Until(() => screen.IsWaitingForPlayer || screen.GameController.IsGameOver, seconds: 60);
    }

    private static int CountNodes()
    {
        var found = new List<Component>();

        foreach (var root in Scenes.Active!.Roots.ToList())
            root.GetInChildren(found, inactive: true);

        return found.Count;
    }
}
