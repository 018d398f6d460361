using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Reads in place of the person before the screen: it clicks away banners, large cards and messages.</summary>
public class ScreenReader : Component, IStep
{
    public GameViewController GameViewController = null!;

    /// <summary>For this many seconds each is looked at.</summary>
    public float Pause;

    private float _read;

    public void Step()
    {
        var dimmer = Find(GameViewController);
        _read = dimmer == null ? 0 : _read + Clock.RealDelta;

        if (dimmer == null || _read < Pause)
            return;

        _read = 0;
        dimmer.Clicked();
    }

    /// <summary>Behind a banner, a message or a large card that can be clicked away.</summary>
    internal static DimmingPanel? Find(GameViewController screen) => Find(screen.DimmingPanel) ?? Find(screen.StatePanel?.DimmingPanel);

    private static DimmingPanel? Find(DimmingPanel? dimmer) => dimmer is { Node.IsActive: true, HideButton.Interactable: true } ? dimmer : null;
}
