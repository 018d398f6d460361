using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// One spirit at a time may have the large panel.
public partial class GameViewController
{
    /// <summary>Events wait meanwhile, as the change waits for events.</summary>
    public bool IsChangingFocus { get; private set; }

    /// <summary>Focuses the spirit, or ends its focus. Open prompts move along. Start it on the IntentManager: it ends with the game.</summary>
    public Routine ToggleSpiritFocus(SpiritController spirit, bool animated, bool updateStatusEffects)
    {
        while (IsChangingFocus)
            yield return null;

        // Claimed first: in a long series one event follows the other without a gap.
        IsChangingFocus = true;
        UpdateUndoButton();

        while (IsShowingEvent)
            yield return null;

        var focused = FocusSpiritView!.Node.IsActive ? FocusSpiritView.SpiritController : null;

        if (focused != null)
            MoveSpirit(focused, _regularSpiritViews[focused]);

        FocusSpiritView.Node.SetActive(focused != spirit);

        if (focused != spirit)
            MoveSpirit(spirit, FocusSpiritView);

        foreach (var view in _regularSpiritViews.Values)
            view.SetMinimized(focused != spirit, focused: view == _regularSpiritViews[spirit], animated);

        if (updateStatusEffects)
            ShowAllStatusEffects();

        IsChangingFocus = false;
        UpdateUndoButton();
    }

    /// <summary>The other panel is ready before the open prompts come to it.</summary>
    private void MoveSpirit(SpiritController spirit, SpiritView view)
    {
        var previous = _spiritViews[spirit];
        ConfigureSpiritView(view, spirit);
        previous.TransferActivations(view);
    }
}
