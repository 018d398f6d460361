namespace Quillmarsh;

/// <summary>Opens a screen above this one.</summary>
public sealed class PresentModalViewControllerOnClick : LevelOnClick
{
    /// <summary>The root object of the screen, if it isn't called like the scene.</summary>
    public string ViewControllerName = "";

    public string[] Arguments = [];

    protected override void Open() => MenuController.PresentModalViewController(LevelName, ViewControllerName, [.. Arguments]);
}
