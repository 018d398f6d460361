using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The finished game, on its way to the screen that looks back on it.</summary>
public sealed class EndGameDataContainer : Component
{
    public static EndGameDataContainer? Instance { get; private set; }

    public GameOverAction? GameOverAction { get; set; }
    public bool IsTutorialEnabled { get; set; }

    /// <summary>A game counts once.</summary>
    public bool SocialRecorded { get; set; }

    /// <summary>In place of the one there is.</summary>
    public static EndGameDataContainer CreateInstance(bool dontDestroy)
    {
        Instance?.Node.Destroy();
        var node = new Node(nameof(EndGameDataContainer));
        Instance = node.Add<EndGameDataContainer>();

        if (dontDestroy)
            Scenes.Keep(node);

        return Instance;
    }

    protected override void OnDestroyed()
    {
        if (Instance == this)
            Instance = null;
    }
}
