using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// What is asked before a game begins: once how experienced the player is, and always whether a game in progress may go.
public sealed partial class MainMenuViewController
{
    public AbandonPopup AbandonPopup = null!;
    public Node IntroPanel = null!;
    public Node IntroLevelPanel = null!;
    public Node IntroProceedPanel = null!;

    /// <summary>Above the tutorial's button, and above the others.</summary>
    public Label[] IntroInstructionsLabels = [];

    public Label IntroProceedLabel = null!;
    public Node IntroProceedButtonContainer = null!;

    /// <summary>Of the button that begins without the tutorial.</summary>
    public Label IntroPlayLabel = null!;

    private Handle _interruption = Handle.Done;

    /// <param name="index">A <see cref="PlayerExperienceLevel"/>.</param>
    public void ExperienceLevelClicked(int index)
    {
        var level = (PlayerExperienceLevel)index;
        GameConstants.SetPlayerExperienceLevel(level);
        EVAnalyticsHelper.LogExperienceLevelEvent("MainMenu Intro Experience Level", level);

        TypedPreferences.SetBool(GameConstants.MainMenuIntroPopupHasBeenShownKey, true);
        TypedPreferences.Save();

        // Nobody is offered the tutorial that he has just played: his game begins.
        if (GameConstants.HasFinishedTutorial)
        {
            IntroPanel.SetActive(false);
            return;
        }

        IntroLevelPanel.SetActive(false);
        IntroProceedPanel.SetActive(true);
        var (first, second) = IntroTexts.Find(level);
        ShowInstructions(IntroInstructionsLabels[0], first);
        ShowInstructions(IntroInstructionsLabels[1], second);
        IntroPlayLabel.Text = level == PlayerExperienceLevel.Beginner ? "Skip Tutorial" : "Play";
    }

    /// <summary>Whether the game in progress may go.</summary>
    public void AskBefore(Action action) => Start(AbandonPopup.AskBefore(action));

    public void AbandonContinuePressed()
    {
        AbandonPopup.Abandon();
        ContinueButton.Node.SetActive(false);
        ChooseMainButton();
        _ships.ForEach(static ship => ship.Refresh());
    }

    /// <summary>To hide the panel alone would begin the game.</summary>
    private void LeaveIntroduction()
    {
        _interruption.Stop();
        IntroPanel.SetActive(false);
    }

    /// <summary>Asks first how experienced the player is, then acts. Whoever has just said how experienced he is may choose the tutorial instead.</summary>
    private void Interrupt(Action action, bool isTutorial = false)
    {
        if (isTutorial && IntroPanel.IsActive)
            _interruption.Stop();

        if (_interruption.IsDone)
            _interruption = Start(Ask(action, isTutorial));
    }

    private Routine Ask(Action action, bool isTutorial)
    {
        if (!isTutorial && !TypedPreferences.GetBool(GameConstants.MainMenuIntroPopupHasBeenShownKey))
        {
            IntroLevelPanel.SetActive(true);
            IntroProceedPanel.SetActive(false);
            IntroPanel.SetActive(true);

            while (IntroPanel.IsActive)
                yield return null;
        }

        IntroPanel.SetActive(false);
        action();
    }

    private static void ShowInstructions(Label label, string text)
    {
        label.Text = TextHelper.ReplaceTemplates(text);
        label.Node.SetActive(text.Length > 0);
    }
}
