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
        var dimmer = Find(GameViewController.DimmingPanel) ?? Find(GameViewController.StatePanel?.DimmingPanel);
        _read = dimmer == null ? 0 : _read + Clock.RealDelta;

        if (dimmer == null || _read < Pause)
            return;

        _read = 0;
        dimmer.Clicked();
    }

    private static DimmingPanel? Find(DimmingPanel? dimmer) => dimmer is { Node.IsActive: true, HideButton.Interactable: true } ? dimmer : null;
}
