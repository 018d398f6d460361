using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>What there is to choose besides spirits and boards. Screens and texts that are still to come are offered as soon as they exist.</summary>
public static class Offer
{
    /// <summary>The script of the first game, among the assets.</summary>
    public const string TutorialScript = "texts/tutorial";

    public static bool HasTutorial => Assets.Text(TutorialScript) != null;
    public static bool HasHelp => Scenes.IsRegistered(AppScreens.Help);
}
