namespace Quillmarsh;

/// <summary>Returns to a screen that the player has come through.</summary>
public sealed class PopToViewControllerOnClick : LevelOnClick
{
    protected override void Open() => MenuController.PopToViewController(LevelName);
}
