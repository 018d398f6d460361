using System.Numerics;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The player comes to the screen: with a new game in the container, or to go on with the last one.
public partial class GameViewController
{
    /// <summary>Unseen until the island stands.</summary>
    private const float RootFadeDuration = 1, StripSlideDuration = 0.5f;

    /// <summary>The scripted steps before a first game, which then begins anew.</summary>
    private bool _isPregame;

    /// <summary>The player tries the same once more.</summary>
    private bool _isRepeated;

    /// <summary>From where the strip comes into the picture.</summary>
    private Vector2 StripOffset => new(0, HudTemplate.Height * (IsInverted ? 1 : -1));

    /// <summary>Whoever opens the screen without the menus displays a game himself, unless a developer's settings say which.</summary>
    protected override void OnStarted()
    {
        OpenLog();
        UpdateUndoButton();

        if (MenuController.Instance == null && DebugHelper.Instance == null)
            return;

        AnalyticsHelper.LogScreenVisit(AppScreens.GameView);
        (RootCanvasGroup!.Alpha, RootCanvasGroup.BlocksPointer) = (0, false);
        HUDView!.Node.Rect!.AnchoredPosition += StripOffset;
        HUDView.Node.SetActive(false);
        Start(DoOrLeave(SetupGame()));
    }

    protected override void OnDestroyed()
    {
        _savePolicy?.SaveAgain();
        CloseLog();

        // The last screen keeps the rules to tell what happened, and must not keep the island with them.
        GameController?.RemoveHandlers();
    }

    /// <summary>The first of the named cards ends on top, the others below it. The rest keeps its order.</summary>
    internal static void ReorderLocation(Location location, IReadOnlyList<string> identifiers)
    {
        var cards = location.Cards.Reverse().ToList();

        for (int i = 0; i < identifiers.Count; i++)
        {
            int found = cards.FindIndex(card => card.Identifier == identifiers[i]);
            (cards[i], cards[found]) = (cards[found], cards[i]);
        }

        location.AddCards(cards);
    }

    private Routine SetupGame()
    {
        Log.Debug("SetupGame");
        yield return null;

        bool isNew = NewGameDataContainer.Instance != null || (DebugHelper.Instance != null && DebugHelper.WantsNewGame);

        if ((isNew ? CreateNewGame() : LoadLastGame()) is not { } game)
        {
            Log.Error("Could not start game!");
            Leave();
            yield break;
        }

        if (!IsTutorialEnabled)
            TutorialManager?.EnablePostTutorialHints(TutorialManager.ArePostTutorialHintsWanted);
        else if (isNew)
            PreparePregame(game);

        Log.Debug("Random seed: " + game.RandomSeed);
        EVAnalyticsHelper.LogGameStart(game, !isNew);
        yield return Start(DisplayGame(game, continuingGame: !isNew));
    }

    private Game CreateNewGame()
    {
        if (NewGameDataContainer.Instance is not { } container)
        {
            var arranged = DebugGame.Create(DebugHelper.Setting);
            TutorialManager?.EnableTutorial(DebugHelper.Setting.Tutorial);

            if (!IsTutorialEnabled)
                DebugGame.Arrange(arranged, DebugHelper.Setting);

            // They would lead into the game that was saved last.
            GameSerializer.RemoveUndoFiles();
            return arranged;
        }

        Log.Debug("Found new game data container");

        // It has been used up, also when it makes no game: the next visit is for another one.
        NewGameDataContainer.DestroyInstance();
        var game = container.CreateGame();
        _isRepeated = container.IsRepeated;
        TutorialManager?.EnableTutorial(container.IsTutorial);
        GameSerializer.RemoveContinue(forceMultiplayer: false, keepFeedbackFiles: false);
        return game;
    }

    private Game? LoadLastGame()
    {
        string? file = DebugHelper.Setting.ContinueFile;

        if (file == null && !GameSerializer.HasContinue())
            return null;

        Log.Debug("Loading continue file!");

        if (file == null)
            GameSerializer.RemoveRepeatedUndoFile();

        var game = file == null ? GameSerializer.LoadContinueGame(TutorialManager) : GameSerializer.LoadGame(file, TutorialManager);

        if (game == null)
            Log.Error("Failed to load continue file.");
        else
            LogRecorder.WriteFriendlyLogFileOutput("***** LOADED CONTINUE FILE *****");

        TutorialManager?.EnableTutorial(IsTutorialEnabled);
        return game;
    }

    /// <summary>The file holds the real beginning, to which the game returns when the invaders have been shown.</summary>
    private void PreparePregame(Game game)
    {
        AnalyticsHelper.LogTutorialStart();
        MusicSwitchPoints?.ConfigureForTutorial();
        Stack(game.ExploreSlot, GameConstants.TutorialInvaderDeckOrder, "Invader cards");
        Stack(game.FearDeck, GameConstants.TutorialFearDeckOrder, "Fear cards");
        GameSerializer.SaveForContinue(game, TutorialManager);

        ReorderLocation(game.ExploreSlot, GameConstants.TutorialPregameInvaderDeckOrder);
        Log.Debug("Invader cards for pregame: " + Describe(game.ExploreSlot));
        TutorialManager!.ApplyPregameChanges(game);
        _isPregame = true;
    }

    private static void Stack(Location location, IReadOnlyList<string> identifiers, string name)
    {
        Log.Debug($"{name}: {Describe(location)}");
        ReorderLocation(location, identifiers);
        Log.Debug($"{name} after stacking: {Describe(location)}");
    }

    private static string Describe(Location location) => string.Join(", ", location.Cards.Reverse().Select(static card => card.Identifier));

    private Routine RunPregame()
    {
        _isPregame = false;
        Log.Debug("Running tutorial pregame sequence");
        var show = TutorialManager!.Start(TutorialManager.RunPregameSequence(GameController!));

        // The player may leave it early.
        while (IsTutorialEnabled && (!show.IsDone || ShouldBlockNextState()))
            yield return null;

        TutorialManager.StopRoutines();

        TopDimmingPanel!.Show();
        yield return Wait.Seconds(1);

        Log.Debug("Pregame complete, reloading start of game file");
        ReloadFromFile(GameSerializer.GetContinueGameFileName());
    }

    /// <summary>The first game on this screen. After an undo everything is there already.</summary>
    private Routine ComeIntoPicture()
    {
        if (TopDimmingPanel is { Node.IsActive: true })
        {
            TopDimmingPanel.Hide();
            yield return Wait.Seconds(GameConstants.FadeDuration);
        }

        if (RootCanvasGroup!.Alpha < 1)
        {
            RootCanvasGroup.BlocksPointer = true;
            yield return RootCanvasGroup.FadeTo(1, GameConstants.UseInstantAnimations ? 0 : RootFadeDuration);
        }

        if (HUDView is not { Node: { IsActive: false, Rect: { } rect } strip })
            yield break;

        strip.SetActive(true);
        yield return rect.AnchorTo(rect.AnchoredPosition - StripOffset, GameConstants.UseInstantAnimations ? 0 : StripSlideDuration);
    }
}
