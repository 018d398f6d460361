/*
 * Drives the options screen: it shows the stored settings, then passes each change on to whatever
 * it affects. OnStarted fills in the experience level and board style, and only then subscribes to
 * the toggles. From there a change of board look runs through ShowBoardLooks, which refreshes the
 * previews here and the island of an open game. The experience level goes round in a circle and
 * rewrites its label and description. The main menu and the game screen are looked up at each use,
 * and where one isn't found, that update is skipped.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The options, above the main menu or above a game. Whatever is changed acts at once and is kept.</summary>
public sealed partial class OptionsViewController : ViewController, IStep
{
    /// <summary>
    /// Indexed by the number of the PlayerExperienceLevel, and its length is also the count of
    /// levels that ChangeExperienceLevel goes round. {0} is the highest number of spirits, {1} and
    /// {2} are the bounds of difficulty. The first text uses only {0}, as string.Format ignores
    /// arguments that a text doesn't mention.
    /// </summary>
    private static readonly string[] QuickPlayTexts =
    [
        "<b>Quick Play</b> chooses 1-{0} low complexity Spirits, no Blight card, no Adversary, and no Scenario. Power progression is enabled.",
        "<b>Quick Play</b> chooses 1-{0} low/medium complexity Spirits and a difficulty rating between {1} and {2} (inclusive).",
        "<b>Quick Play</b> chooses 1-{0} Spirits and a difficulty rating between {1} and {2} (inclusive).",
    ];

    public Label ExperienceLevelButtonLabel = null!;
    public Label ExperienceLevelDescriptionLabel = null!;

    /// <summary>Explains a word that only beginners read.</summary>
    public Node PowerProgressionHint = null!;

    /// <summary>By <see cref="BoardStyle"/>.</summary>
    public Toggle[] BoardStyleToggles = [];

    public Toggle ShowLandNumbersToggle = null!;
    public Toggle AlternateThematicMapToggle = null!;
    public Toggle AlternateBalancedMapToggle = null!;
    public Toggle EnableAnimationsToggle = null!;
    public Toggle BoardZoomingToggle = null!;
    public Slider AnimationSpeedSlider = null!;

    /// <summary>What only moves: hidden without animations.</summary>
    public Node[] AnimationRows = [];

    public BoardLookPreview[] Previews = [];

    private static bool UsesThematicMap => TypedPreferences.GetBool(GameConstants.UsingThematicMapKey);

    /// <summary>
    /// The index is stored as the number of the style, so the toggles must stand in the order of
    /// BoardStyle.
    /// </summary>
    public void BoardStyleClicked(int index)
    {
        var toggle = BoardStyleToggles[index];

        // A toggle that has just gone off is ignored: only the one that is now on names the style
        // to store.
        if (!toggle.IsOn)
            return;

        EffectsHelper.PlayEffect(GameConstants.EffectClickLight);
        Log.Debug($"BoardStyleClicked: {toggle.Node.Name} - {toggle.IsOn}");
        // Written before ShowBoardLooks, which gets no style passed to it but asks GameConstants
        // for the current one.
        TypedPreferences.SetInt(GameConstants.BoardStyleKey, index);
        TypedPreferences.Save();
        ShowBoardLooks();
    }

    public void AlternateThematicMapClicked() => ShowBoardLooks();
    public void AlternateBalancedMapClicked() => ShowBoardLooks();
    public void ShowLandNumbersToggled() => GameScreen.Find()?.IslandView?.ShowLandNumbers(ShowLandNumbersToggle.IsOn);

    /// <summary>
    /// The main menu gets the state of the toggle, but the rows follow
    /// GameConstants.UseInstantAnimations, so this relies on the setting being stored before the
    /// event arrives.
    /// </summary>
    public void AllAnimationsToggled()
    {
        AppScreens.Find<MainMenuViewController>(AppScreens.MainMenu)?.UpdateAnimationsEnabled(EnableAnimationsToggle.IsOn);
        ShowAnimationRows();
    }

    public void ExperienceLevelClicked() => ChangeExperienceLevel(1);

    public void PreviousExperienceLevelClicked() => ChangeExperienceLevel(-1);

    private void ChangeExperienceLevel(int step)
    {
        int count = QuickPlayTexts.Length;
        // Adding the count keeps the result from going negative, since % in C# keeps the sign.
        // With three levels, a step back from 0 gives (0 - 1 + 3) % 3 = 2, and a step on from 2
        // gives (2 + 1 + 3) % 3 = 0.
        var level = (PlayerExperienceLevel)(((int)GameConstants.GetPlayerExperienceLevel() + step + count) % count);
        GameConstants.SetPlayerExperienceLevel(level);
        ShowExperienceLevel();
        EVAnalyticsHelper.LogExperienceLevelEvent("Options Toggle Experience Level", level);
    }

    void IStep.Step() => ShowScreen();

    protected override void OnStarted()
    {
        Log.Debug($"Current resolution: {DescribeSize(CurrentSize)}");
        Log.Debug($"Available resolutions: {string.Join(", ", AvailableSizes.Select(DescribeSize))}");
        ShowExperienceLevel();
        int style = (int)GameConstants.GetBoardStyle();

        for (int i = 0; i < BoardStyleToggles.Length; i++)
        {
            // A copy for the handler: the loop variable is shared by all lambdas, so each would
            // otherwise report the value it has after the loop.
            int index = i;
            BoardStyleToggles[i].SetSilently(i == style);
            // The style is locked during a guided game only. With no game screen the pattern
            // doesn't match null, and the toggles stay usable.
            BoardStyleToggles[i].Interactable = GameScreen.Find() is not { IsGuided: true };
            BoardStyleToggles[i].Changed += _ => BoardStyleClicked(index);
        }

        // The bound settings are stored already when these are called.
        ShowLandNumbersToggle.Changed += _ => ShowLandNumbersToggled();
        AlternateThematicMapToggle.Changed += _ => AlternateThematicMapClicked();
        AlternateBalancedMapToggle.Changed += _ => AlternateBalancedMapClicked();
        EnableAnimationsToggle.Changed += _ => AllAnimationsToggled();
        FullScreenToggle.Changed += _ => FullScreenToggled();
        ShowAnimationRows();
        ShowPreviews();
    }

    /// <summary>On the pictures here, and on the island below.</summary>
    private void ShowBoardLooks()
    {
        ShowPreviews();
        // Each kind of map has its own alternate version, so the game gets the toggle that belongs
        // to the kind in use.
        GameScreen.Find()?.UpdateBoardStyleFromOptions(GameConstants.GetBoardStyle(), (UsesThematicMap ? AlternateThematicMapToggle : AlternateBalancedMapToggle).IsOn);
    }

    private void ShowPreviews()
    {
        foreach (var preview in Previews)
            preview.Refresh();
    }

    private void ShowAnimationRows()
    {
        foreach (var row in AnimationRows)
            row.SetActive(!GameConstants.UseInstantAnimations);
    }

    private void ShowExperienceLevel()
    {
        var level = GameConstants.GetPlayerExperienceLevel();
        // One index serves the texts and the three tables of limits, so a new level needs an entry
        // in all four.
        int index = (int)level;
        ExperienceLevelButtonLabel.Text = level.ToString();
        PowerProgressionHint.SetActive(level == PlayerExperienceLevel.Beginner);
        ExperienceLevelDescriptionLabel.Text = string.Format(
            QuickPlayTexts[index],
            GameConstants.MaxSpiritsByExperienceLevel[index],
            GameConstants.MinDifficultyByExperienceLevel[index],
            GameConstants.MaxDifficultyByExperienceLevel[index]);
    }
}
