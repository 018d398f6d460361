using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The menu over the running game. What doesn't exist in this build isn't offered.</summary>
public class MenuPanel : BlockingPanel
{
    // Set by the builder.
    public GameViewController GameViewController = null!;
    public CanvasGroup CanvasGroup = null!;
    public UserReportingPanel? ReportingPanel;
    public DebugPanel? DebugPanel;
    public Button? OptionsButton, HelpButton, FeedbackButton, QuitButton;
    public Label? SavedLabel;

    internal bool IsBlocking => IsShown && DebugPanel is not { IsDoingAction: true };

    public override bool ShouldBlockGameAction(GameAction action) => IsBlocking;
    public override bool ShouldBlockIntent(Intent intent) => IsBlocking;
    public override bool ShouldBlockNextState(GameController gc) => IsBlocking;

    // Bound to its buttons.
    public void OptionsClicked() => MenuController.PresentModalViewController(AppScreens.Options);

    /// <summary>The game is continued from the main menu: its last save stays.</summary>
    public void QuitClicked()
    {
        AnalyticsHelper.LogEvent("Quit", prependSceneName: true, important: true);
        GameViewController.HideMenu();
        MenuController.PopToRootViewController();
    }

    /// <summary>The menu steps back until the help is closed.</summary>
    public void HelpClicked()
    {
        ShowCanvasGroup(false);
        Scenes.Unloaded += HandleSceneUnloaded;
        HelpViewController.ShowForGameState(GameViewController.StateController);
    }

    /// <summary>The report shows the game as it was, without the menu.</summary>
    public void FeedbackClicked()
    {
        ShowCanvasGroup(false);
        Start(CreateReport());
    }

    public void FeedbackDone() => ShowCanvasGroup(true);

    public void FeedbackCancelled() => ShowCanvasGroup(true);

    public void ShowCanvasGroup(bool show)
    {
        CanvasGroup.Alpha = show ? 1 : 0;
        CanvasGroup.Interactable = show;
        CanvasGroup.BlocksPointer = show;
    }

    protected override void OnEnabled()
    {
        bool hasMenus = MenuController.Instance != null;
        ShowCanvasGroup(true);
        OptionsButton?.Node.SetActive(hasMenus && Scenes.IsRegistered(AppScreens.Options));
        HelpButton?.Node.SetActive(hasMenus && Scenes.IsRegistered(AppScreens.Help));
        FeedbackButton?.Node.SetActive(ReportingPanel != null);
        QuitButton?.Node.SetActive(hasMenus);
        SavedLabel?.Node.SetActive(hasMenus && GameViewController.SavesGame);

        // The tour is saved only where a lesson begins.
        SavedLabel?.Text = !GameViewController.IsSaved ? "Your last steps can't be saved." : GameViewController.IsGuided ? "Saved at the start of this phase." : "Your game is saved.";
        SavedLabel?.Color = GameViewController.IsSaved ? Palette.Mist : Color.Mix(Palette.Danger, Color.White, 0.4f);
    }

    protected override void OnDestroyed() => Scenes.Unloaded -= HandleSceneUnloaded;

    private Routine CreateReport()
    {
        yield return Wait.EndOfFrame;
        ReportingPanel!.CreateUserReport();
    }

    private void HandleSceneUnloaded(Scene scene)
    {
        Scenes.Unloaded -= HandleSceneUnloaded;
        ShowCanvasGroup(true);
    }
}
