/*
 * Answers clicks on the menu's entries, most of which simply open a screen. Those that begin a
 * game go through Interrupt first, which may hold them back until the player has said how
 * experienced he is. New Game and the tutorial then pass AskBefore as well, because a game in
 * progress would be given up. Quick play opens its own menu instead, which asks for itself once
 * the choices are made.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What the entries do.
public sealed partial class MainMenuViewController
{
    public QuickPlayMenu QuickPlayMenu = null!;
    public UserReportingPanel UserReportingPanel = null!;

    /// <summary>Without a set-up, the game screen goes on with the saved game.</summary>
    public void ContinueClicked() => MenuController.PushViewController(AppScreens.Loading);

    public void NewGame() => Interrupt(() => AskBefore(static () => MenuController.PushViewController(AppScreens.NewGame)));
    public void QuickPlay() => Interrupt(QuickPlayMenu.Show);
    /// <summary>
    /// As a tutorial this skips the question about experience. If that question is open, Interrupt
    /// stops the waiting action, so the tutorial replaces it instead of being ignored.
    /// </summary>
    public void PlayTutorialClicked() => Interrupt(() => AskBefore(StartTutorial), isTutorial: true);
    public void HelpClicked() => MenuController.PushViewController(AppScreens.Help);
    public void CreditsClicked() => MenuController.PushViewController(AppScreens.Credits);
    public void CardLibraryClicked() => MenuController.PushViewController(AppScreens.CardBrowser);
    public void FeedbackClicked() => UserReportingPanel.CreateUserReport();
    public void StatisticsClicked() => MenuController.PushViewController(AppScreens.Statistics);

    public void AchievementsClicked() => SocialHelper.AuthenticateIfNecessary(static (success, _) =>
    {
        if (success)
            MenuController.PushViewController(AppScreens.Achievements);
    });

    public void OptionsClicked() => MenuController.PresentModalViewController(AppScreens.Options);

    public void QuitClicked()
    {
        Log.Debug("Bye!");
        Screen.Quit();
    }

    public void DebugClearPreferences()
    {
        TypedPreferences.DeleteAll();
        TypedPreferences.Save();
        Log.Debug("Preferences cleared.");
    }

    private static void StartTutorial()
    {
        // The set-up has to exist before Loading opens, which would otherwise go on with the saved
        // game.
        var setup = NewGameDataContainer.CreateInstance(dontDestroy: true);
        setup.ConfigureForTutorial();
        TypedPreferences.SetBool(GameConstants.UsingThematicMapKey, false);
        MenuController.PushViewController(AppScreens.Loading);
    }
}
