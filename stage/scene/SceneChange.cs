namespace Quillmarsh.Stage;

/// <summary>A scene that will be loaded or unloaded at the end of a frame.</summary>
internal sealed class SceneChange(string name, bool loads, bool beside) : Handle
{
    public string Name => name;
    public bool Loads => loads;
    public bool IsBeside => beside;

    public void Complete() => Finish();
}
