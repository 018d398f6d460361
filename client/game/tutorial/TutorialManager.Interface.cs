namespace Quillmarsh.Emberveil.View;

// Some moments end when the player has opened or closed a part of the screen.
public partial class TutorialManager
{
    /// <summary>What a moment waits for, and whether it has been used since.</summary>
    private static readonly Dictionary<string, bool> _interfaceUsage = [];

    public static void MarkInterfaceRequired(string identifier) => _interfaceUsage[identifier] = false;

    public static bool HasInterfaceBeenUsed(string identifier) => _interfaceUsage.GetValueOrDefault(identifier);

    /// <summary>Called by whatever is opened or closed. It counts only while a moment waits for it.</summary>
    public static void MarkInterfaceUsed(string identifier)
    {
        Log.Debug("MarkInterfaceUsed: " + identifier);

        if (!_interfaceUsage.TryGetValue(identifier, out bool isUsed) || isUsed)
            return;

        _interfaceUsage[identifier] = true;
        Log.Debug("Tutorial interface used: " + identifier);

        // Windows close with the screen, too.
        if (Instance is { IsLive: true } manager)
            manager.EndMomentIfDue(null);
    }
}
