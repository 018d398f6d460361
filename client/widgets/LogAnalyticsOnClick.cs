using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Reports each click on its button.</summary>
public sealed class LogAnalyticsOnClick : Component
{
    public string EventName = "";
    public bool PrependSceneName;
    public bool Important;

    /// <summary>It counts as the player's first step into the game, too.</summary>
    public bool FirstInteraction;

    public void Click()
    {
        if (string.IsNullOrEmpty(EventName))
        {
            Log.Warning($"LogAnalyticsOnClick has empty event name ({Node})");
            return;
        }

        if (FirstInteraction)
            AnalyticsHelper.LogFirstInteraction(EventName);

        AnalyticsHelper.LogEvent(EventName, PrependSceneName, Important);
    }

    protected override void OnCreated()
    {
        if (Node.Get<Button>() is { } button)
            button.Clicked += Click;
    }
}
