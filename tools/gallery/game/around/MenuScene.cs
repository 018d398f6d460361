namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The main menu with all its flags.</summary>
public sealed class MenuScene : ScreenScene
{
    public override string Name => "screen-menu";
    protected override string Screen => AppScreens.MainMenu;
}
