/*
 * Brings a game to the screen when the player enters it. OnStarted starts SetupGame, which takes a
 * new game from NewGameDataContainer if there is one and otherwise loads the last, then hands it
 * to DisplayGame. Without a game it logs an error and returns to the root of the menus.
 */
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The player comes to the screen: with a new game in the container, or to go on with the last one.
public partial class GameViewController
{
    public void ShowMenu() => MenuPanel?.Node.SetActive(true);

    public void HideMenu() => MenuPanel?.Node.SetActive(false);

    /// <summary>Whoever opens the screen without the menus displays a game himself.</summary>
    protected override void OnStarted()
    {
        if (MenuController.Instance != null || DebugHelper.Setting.ContinueGame)
            Start(SetupGame());
    }

    private Routine SetupGame()
    {
        Log.Debug("SetupGame");
        yield return null;

        // Kept from the start, because CreateNewGame destroys the container and the answer is
        // needed again below.
        bool isNew = NewGameDataContainer.Instance != null;

        if ((isNew ? CreateNewGame() : LoadLastGame()) is not { } game)
        {
            Log.Error("Could not start game!");
            MenuController.PopToRootViewController();
            yield break;
        }

        Log.Debug("Random seed: " + game.RandomSeed);
        EVAnalyticsHelper.LogGameStart(game, !isNew);
        yield return Start(DisplayGame(game, continuingGame: !isNew));
    }

    private Game CreateNewGame()
    {
        Log.Debug("Found new game data container");
        var container = NewGameDataContainer.Instance!;
        var game = container.CreateGame();
        TutorialManager?.EnableTutorial(container.IsTutorial);
        GameSerializer.RemoveContinue(forceMultiplayer: false, keepFeedbackFiles: false);
        // The container goes last, after its game and its tutorial setting have been read.
        container.Node.Destroy();
        return game;
    }

    /// <summary>
    /// Null, whether nothing is stored or loading fails; SetupGame treats both alike.
    /// </summary>
    private Game? LoadLastGame()
    {
        if (!GameSerializer.HasContinue())
            return null;

        Log.Debug("Loading continue file!");
        var game = GameSerializer.LoadContinueGame(TutorialManager);

        if (game == null)
            Log.Error("Failed to load continue file.");

        return game;
    }
}
