using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Stands between the menus and the game: it clears away what isn't needed any more and opens the game screen.</summary>
public sealed class LoadingViewController : ViewController
{
    private const float FadeSeconds = 0.4f;

    /// <summary>Whatever keeps the island from appearing should be seen.</summary>
    private const float LongestWait = 15;

    public Image BackgroundImage = null!;

    /// <summary>For a map in the old style.</summary>
    public Sprite? ThematicSprite;

    private Handle? _loadingOperation;

    protected override void OnStarted()
    {
        if (GameConstants.IsThematicStyleFromPreferences(TypedPreferences.GetBool(GameConstants.UsingThematicMapKey)))
            BackgroundImage.Sprite = ThematicSprite;

        Start(StartLoad());
    }

    private Routine StartLoad()
    {
        // Seen before the work begins, and the screen before it no more.
        yield return Wait.Seconds(GameConstants.FadeDuration);
        yield return Wait.EndOfFrame;

        if (GameConstants.GetBoardStyle() != BoardStyle.Classic2D)
            BoardLooks.ForgetPictures();

        Assets.DropUnseen();
        Log.Debug("LOADING: StartLoad calling GC.Collect");
        Collect();
        yield return Wait.EndOfFrame;

        Log.Debug("LOADING: StartLoad calling LoadSceneAsync");
        _loadingOperation = Scenes.LoadBeside(AppScreens.GameView);
        yield return _loadingOperation;

        if (Scenes.Find(AppScreens.GameView) is not { } game)
        {
            Log.Error("The game screen can't be opened.");
            MenuController.PopToRootViewController();
            yield break;
        }

        Log.Debug("LOADING: StartLoad calling SetActiveScene");
        Scenes.Active = game;

        // The game begins when it is the only scene. Only the picture stays, until there is an island to see.
        Scenes.Keep(Node);
        Log.Debug("LOADING: StartLoad calling UnloadSceneAsync");
        Scenes.Unload(AppScreens.Loading);
        float end = Clock.Now + LongestWait;

        while (Scenes.Active == game && !GameScreen.IsIslandSeen(game) && Clock.Now < end)
            yield return null;

        // To build an island leaves as much behind as it takes. Later a pause would be seen.
        Collect();
        yield return Node.Add<CanvasGroup>().FadeTo(0, GameConstants.UseInstantAnimations ? 0 : FadeSeconds);
        Node.Destroy();
    }

    /// <summary>The system gets the room back at once.</summary>
    private static void Collect() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
}
