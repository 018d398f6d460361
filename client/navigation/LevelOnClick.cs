using Quillmarsh.Stage;

namespace Quillmarsh;

/// <summary>Leads to a screen when its button is clicked.</summary>
public abstract class LevelOnClick : Component
{
    /// <summary>The scene of the screen.</summary>
    public string LevelName = "";

    protected abstract void Open();

    protected override void OnCreated()
    {
        if (Node.Get<Button>() is { } button)
            button.Clicked += Click;
    }

    private void Click()
    {
        if (string.IsNullOrEmpty(LevelName))
            Log.Warning($"LevelName not set on {GetType().Name} ({Node})");
        else
            Open();
    }
}
