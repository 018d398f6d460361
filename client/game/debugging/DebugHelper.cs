using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The settings of this run. Players have none. While there is an instance, the game screen opens with them by itself.</summary>
public class DebugHelper : Component
{
    public static DebugHelper? Instance { get; private set; }

    /// <summary>To choose from.</summary>
    public IReadOnlyList<DebugSettings> Settings = [];

    /// <summary>Never none: without a choice everything is as usual.</summary>
    public static DebugSettings Setting { get; private set; } = new();

    /// <summary>The game screen has cheats.</summary>
    public static bool AllowsCheats { get; set; }

    internal static bool WantsNewGame => !Setting.ContinueGame;

    public static void Use(DebugSettings settings) => Setting = settings;

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed()
    {
        if (Instance == this)
            Instance = null;
    }
}
