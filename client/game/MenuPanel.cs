/*
 * Holds the game back while the menu is open and passes its buttons on to help, feedback and the
 * way out. Actions, intents and the next state all ask the same IsBlocking, so they stop and
 * resume together.
 */
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The menu over the running game.</summary>
public class MenuPanel : BlockingPanel
{
    // Set by the builder.
    public GameViewController GameViewController = null!;
    public CanvasGroup CanvasGroup = null!;
    public UserReportingPanel? ReportingPanel;
    public DebugPanel? DebugPanel;

    /// <summary>
    /// A debug action lifts the block while it runs, although the menu is still shown. Without a
    /// debug panel, being shown is enough to block.
    /// </summary>
    private bool IsBlocking => IsShown && DebugPanel is not { IsDoingAction: true };

    public override bool ShouldBlockGameAction(GameAction action) => IsBlocking;
    public override bool ShouldBlockIntent(Intent intent) => IsBlocking;
    public override bool ShouldBlockNextState(GameController gc) => IsBlocking;

    // Bound to its buttons.
    public void QuitClicked() => MenuController.PopToRootViewController();

    public void HelpClicked() => HelpViewController.ShowForGameState(GameViewController.StateController);

    public void FeedbackClicked() => ReportingPanel?.CreateUserReport();

    public void FeedbackDone() => ShowCanvasGroup(true);

    public void FeedbackCancelled() => ShowCanvasGroup(true);

    /// <summary>
    /// Leaves the node active and changes only sight and input.
    /// </summary>
    public void ShowCanvasGroup(bool show) => (CanvasGroup.Alpha, CanvasGroup.Interactable, CanvasGroup.BlocksPointer) = (show ? 1 : 0, show, show);
}
