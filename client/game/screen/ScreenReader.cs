using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Reads in place of the person before the screen: it clicks away banners, large cards, messages and hints.</summary>
public class ScreenReader : Component, IStep
{
    public GameViewController GameViewController = null!;

    /// <summary>For this many seconds each is looked at.</summary>
    public float Pause;

    private float _read;

    public void Step()
    {
        var dimmer = Find(GameViewController);
        var popups = GameViewController.TutorialManager?.TutorialPanel;
        bool isReading = dimmer != null || popups?.OpenButton != null;
        _read = isReading ? _read + Clock.RealDelta : 0;

        if (!isReading || _read < Pause)
            return;

        _read = 0;
        dimmer?.Clicked();
        popups?.ReadOn();
    }

    /// <summary>Behind a banner, a message or a large card that can be clicked away.</summary>
    internal static DimmingPanel? Find(GameViewController screen) => Find(screen.DimmingPanel) ?? Find(screen.StatePanel?.DimmingPanel);

    private static DimmingPanel? Find(DimmingPanel? dimmer) => dimmer is { Node.IsActive: true, HideButton.Interactable: true } ? dimmer : null;
}
