using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The end: banner, closing scene, and the way to the last screen.</summary>
public class GameOverActionView : GameActionView<GameOverAction>
{
    // In seconds, whatever speed the player has chosen.
    private const float InterfaceFade = 2, LongestScene = 7.5f, LastFade = 3, HurriedFade = 0.6f;

    /// <summary>The click that closes the banner may have been a double one.</summary>
    private const float PauseAfterClick = 0.5f;

    // Set by the builder: everything but the island, and what covers both at the end.
    public CanvasGroup RootCanvasGroup = null!;
    public DimmingPanel FadePanel = null!;

    private EndingTitle? _title;

    public override bool ImplementsWillPerformAction => true;
    public override bool ImplementsDidPerformAction => true;

    protected override Routine WillPerform(GameOverAction action)
    {
        GameViewController.MusicSwitchPoints?.ConfigureForGameOver(action);

        // The last blow is seen before anything is read.
        yield return Wait.Seconds(GameConstants.LastBlowPauseDuration);
        Marks.Clear();
        var banner = GameViewController.StatePanel!;
        banner.Prepare();
        yield return Start(banner.ShowForGameOver(action));
    }

    protected override Routine DidPerform(GameOverAction action)
    {
        if (GameViewController.SavesGame)
            Record(action);

        try
        {
            yield return Start(IslandView.ResetCamera(force: true));
            IslandView.SetAnimating(true);

            if (!GameConstants.UseInstantAnimations)
                yield return Start(PlayClosingScene(action));

            OpenLastScreen(action);
        }
        finally
        {
            // A game without menus around it stays on its screen, or makes room for another one.
            if (MenuController.Instance == null)
                ShowInterface();
        }
    }

    private void Record(GameOverAction action)
    {
        var rules = GameViewController.GameController!;
        var game = rules.Game;

        if (SocialHelper.IsInitialized)
            DIZivuvaDedere.RecordEndGame(rules, GameViewController.IsTutorialEnabled);

        EVAnalyticsHelper.LogGameOver(game, action.EndingResult);
        GameSerializer.SaveForFutureStatistics(game, GameViewController.TutorialManager);

        // Before the scene: whoever leaves meanwhile isn't offered a finished game.
        GameSerializer.RemoveContinue(forceMultiplayer: false, keepFeedbackFiles: true);
    }

    private Routine PlayClosingScene(GameOverAction action)
    {
        RootCanvasGroup.BlocksPointer = false;
        RootCanvasGroup.FadeTo(0, InterfaceFade);
        _title = EndingTitle.Add(GameViewController.Node, action.IsVictory);
        var title = _title.Node.Add<CanvasGroup>(static group => group.Alpha = 0);
        title.FadeTo(1, InterfaceFade);

        // Painted meanwhile: the last screen opens behind a plain colour, where nobody likes to wait.
        Assets.LoadSprite(ScreenPictures.FindEnding(action.IsVictory), static _ => { });
        float seconds = new ClosingScene(IslandView, GameViewController.GameController!).Begin(action.IsVictory);
        float end = Clock.Now + Math.Clamp(seconds, InterfaceFade, LongestScene), earliest = Clock.Now + PauseAfterClick;
        bool isHurried = false;

        // Whoever has seen enough clicks.
        while (Clock.Now < end && !isHurried)
        {
            yield return null;
            isHurried = Clock.Now > earliest && Pointer.WentDown();
        }

        var color = FindColor(action);
        FadePanel.Show(animated: false);
        Tweens.Kill(FadePanel.DimmingImage);
        FadePanel.DimmingImage.Color = color.WithAlpha(0);

        if (isHurried)
        {
            Tweens.Kill(title);
            title.FadeTo(1, HurriedFade);
        }

        // The island is seen almost to the end.
        float fade = isHurried ? HurriedFade : LastFade;
        _title.GoInto(color, fade);
        yield return FadePanel.DimmingImage.ColorTo(color, fade).With(Ease.CubicIn);
    }

    private void ShowInterface()
    {
        _title?.Node.Destroy();
        _title = null;
        Tweens.Kill(RootCanvasGroup);
        (RootCanvasGroup.Alpha, RootCanvasGroup.BlocksPointer) = (1, true);
        FadePanel.Hide(animated: false);
    }

    private static Color FindColor(GameOverAction action)
    {
        if (action.IsDefeat)
            return GameConstants.GameOverLoseColor;

        return action.GameController!.IslandController.IsThematic ? GameConstants.GameOverThematicWinColor : GameConstants.GameOverWinColor;
    }

    private void OpenLastScreen(GameOverAction action)
    {
        MenuController.CreateInstanceInEditorIfNecessary();

        if (MenuController.Instance == null)
            return;

        var container = EndGameDataContainer.CreateInstance(dontDestroy: true);
        (container.GameOverAction, container.IsTutorialEnabled) = (action, GameViewController.IsTutorialEnabled);
        container.SocialRecorded = GameViewController.SavesGame;

        // The scene has gone: this is the moment in which nobody notices it.
        GC.Collect();
        MenuController.PushViewController("EndGame");
    }
}
