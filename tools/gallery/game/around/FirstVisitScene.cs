using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>What a player reads who has just said how experienced he is, one page for each answer.</summary>
public sealed class FirstVisitScene : ScreenScene
{
    public override string Name => "screen-first-visit";
    public override int Pages => 3;
    protected override string Screen => AppScreens.MainMenu;

    protected override void Use(Scene screen)
    {
        var menu = screen.Roots.Select(root => root.Get<MainMenuViewController>()).First(menu => menu != null)!;
        menu.IntroPanel.SetActive(true);
        menu.ExperienceLevelClicked(Page);
    }
}
