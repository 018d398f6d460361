namespace Quillmarsh;

/// <summary>Opens a screen from which the way leads back here.</summary>
public sealed class PushViewControllerOnClick : LevelOnClick
{
    protected override void Open() => MenuController.PushViewController(LevelName);
}
