using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The settings of this run. Players have none.</summary>
public class DebugHelper : Component
{
    public static DebugHelper? Instance { get; private set; }

    public IReadOnlyList<DebugSettings> Settings = [];

    /// <summary>Never none: without a choice everything is as usual.</summary>
    public static DebugSettings Setting { get; private set; } = new();

    public static void Use(DebugSettings settings) => Setting = settings;

    protected override void OnCreated() => Instance = this;
}
