using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The form for problem reports above the main menu.</summary>
public sealed class ReportScene : ScreenScene
{
    public override string Name => "screen-report";
    protected override string Screen => AppScreens.MainMenu;

    protected override void Use(Scene screen) => AppScreens.Find<MainMenuViewController>(Screen)!.FeedbackClicked();
}
