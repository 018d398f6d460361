using System.Numerics;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Emberveil.Engine.Play;
using Quillmarsh.Emberveil.Gallery;
using Quillmarsh.Emberveil.Tests.Client.GamePanels;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Emberveil.View.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GameScreens;

/// <summary>The real game screen with a real game, without a window.</summary>
public abstract class GameScreenTest : ViewTest
{
    protected const string River = "RiverSurgesInSunlight", Earth = "VitalStrengthOfTheEarth";

    protected GameViewController Screen { get; private set; } = null!;
    protected ScreenReader Reader { get; private set; } = null!;
    protected GameController Rules => Screen.GameController!;

    /// <summary>Options that a test has changed are the usual ones again.</summary>
    public override void Dispose()
    {
        TypedPreferences.DeleteKey(GameConstants.EnableAnimationsKey);
        TypedPreferences.DeleteKey(GameConstants.InvertInterfaceKey);
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Play(int seed, string[] boards, string[] spirits, BoardStyle style = BoardStyle.Textured3D) =>
        Show(PlayableContent.CreateGame(seed, boards, spirits), style);

    /// <summary>Returns when the game asks its first question.</summary>
    protected void Show(Game game, BoardStyle style = BoardStyle.Textured3D)
    {
        DebugHelper.Use(new() { BoardStyle = style });
        GameScreenTemplate.Register();
        Scenes.Load(AppScreens.GameView);
        Frame();
        Screen = Player.Find<GameViewController>();

        // Nobody has to click away what is to be read. Tests that read take him away.
        Reader = Screen.Node.Add<ScreenReader>(reader => reader.GameViewController = Screen);
        Screen.Start(Screen.DisplayGame(game, continuingGame: false));
        WaitForQuestion();
    }

    protected void WaitForQuestion() => Player.Until(() => Screen.IsWaitingForPlayer, seconds: 60);

    /// <summary>Lets somebody answer question after question, until the screen waits with the condition fulfilled or the game is over.</summary>
    protected void LetPlay(Func<GameController, GamePlayer> createPlayer, Func<bool>? until = null)
    {
        var player = Screen.Node.Add<ScreenPlayer>(player =>
        {
            player.GameViewController = Screen;
            player.CreatePlayer = createPlayer;
            player.Enabled = false;
        });

        while (!Rules.IsGameOver && until?.Invoke() != true)
        {
            player.Enabled = true;
            Player.Until(() => !Screen.IsWaitingForPlayer, seconds: 1);
            player.Enabled = false;
            Player.Until(() => Screen.IsWaitingForPlayer || Rules.IsGameOver, seconds: 60);
        }

        Screen.Node.Remove(player);
    }

    /// <summary>Plays to such a question, in the first game that asks one: with a new card each seed gives another game.</summary>
    protected T PlayUntil<T>(string[] boards, string[] spirits, Predicate<T>? which = null, string? scenario = null)
        where T : Activation
    {
        const int seed = 1;
        Show(GalleryGame.FindQuestion(seed, boards, spirits, 0, IsWanted, scenario: scenario));
        LetPlay(rules => GalleryGame.CreatePlayer(rules, seed, 0, IsWanted), () => Screen.FindActivations<T>().Any(IsWanted));
        return Screen.FindActivations<T>().First(IsWanted);

        bool IsWanted(Activation prompt) => prompt is T question && which?.Invoke(question) != false;
    }

    /// <summary>As far up as it goes, under the panels.</summary>
    protected void LeaveMapAside(int zoom)
    {
        Player.MoveTo(Stage.ScreenSize / 2);
        Player.Scroll(zoom);

        for (int i = 0; i < 3; i++)
            Player.Drag(new Vector2(60, 350), new(60, 1000));

        Wait(2);
    }

    /// <summary>The prompt of this kind that is open now.</summary>
    protected T Prompt<T>()
        where T : Activation => Screen.FindActivations<T>().FirstOrDefault()
            ?? throw new InvalidOperationException($"No {typeof(T).Name} is open. On offer: {string.Join(", ", Screen.FindActivations<Activation>())}");

    protected List<T> FindAll<T>(Node? below = null)
        where T : class
    {
        var found = new List<T>();

        foreach (var root in below == null ? Scenes.Active!.Roots : [below])
            root.GetInChildren(found);

        return found;
    }

    /// <summary>Both on the interface.</summary>
    protected static bool AreOverEachOther(Node one, Node other)
    {
        return Find(one).Cut(Find(other)) is { Width: > 0.1f, Height: > 0.1f };

        static Box Find(Node node)
        {
            Span<Vector2> corners = stackalloc Vector2[4];
            node.Rect!.GetScreenCorners(corners, Camera.Interface);
            return new(corners[0].X, corners[0].Y, corners[2].X - corners[0].X, corners[2].Y - corners[0].Y);
        }
    }

    /// <summary>Every text and picture below the node, as far as it is seen.</summary>
    protected static string Describe(Node node) => ScreenTruth.Describe(node);

    /// <summary>The same position on a screen that has just been built: whatever differs, the real one has missed.</summary>
    protected string DescribeAnew() => ScreenTruth.DescribeAnew(Screen, Player.Rest);

    /// <summary>Panels and island say the same as on a screen that has never seen anything else. It must be at rest.</summary>
    protected void AssertTellsTheTruth()
    {
        // What lies under the pointer shows more, and an answered hint stands a moment longer.
        Player.MoveTo(new Vector2(-9999));
        Player.Rest(2.5f);
        var (expected, shown) = ScreenTruth.Compare(Screen, Player.Rest);
        Assert.Equal(expected, shown);
        Assert.All(ReadNumbers(), static number => Assert.Equal($"{number.What}: {number.True}", $"{number.What}: {number.Shown}"));
    }

    /// <summary>A screen that has just been built makes the same mistakes. So these come from the rules themselves.</summary>
    private IEnumerable<(string What, int True, string Shown)> ReadNumbers()
    {
        var strip = Screen.HUDView!;
        yield return ("Fear", Rules.FearGenerated, strip.FearLabel!.Text.Split('<')[0]);
        yield return ("Blight left", Rules.BlightCardController!.BlightLocation.NumberOfBlight, strip.BlightLabel!.Text);

        foreach (var spirit in Rules.SpiritControllers)
        {
            var panel = Screen.FindSpiritView(spirit);
            yield return ($"Energy of {spirit.Title}", spirit.Energy, panel.EnergyLabel!.Text);
            yield return ($"Card plays of {spirit.Title}", spirit.RemainingCardPlays, panel.CardPlaysPerTurnLabel!.Text);
        }

        foreach (var land in Rules.IslandController.LandControllers)
            if (Screen.IslandView!.FindLandView(land)?.DefendIndicator is { } badge)
                yield return ($"Defence of {land.Title}", land.DefenseValue, badge.DefendObject.IsActive ? badge.DefendLabel!.Text : "0");
    }
}
