using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Beside the enlarged panel of a spirit: whether it gains its cards in a fixed order. Spirits without such an order have no switch.</summary>
public sealed class PowerProgressionSwitch : Component
{
    // Set by the builder.
    public Toggle PowerProgressionToggle = null!;

    private string? _spirit;

    /// <summary>With the identifier of the spirit.</summary>
    public event Action<string>? Changed;

    public void Show(SpiritView? view)
    {
        var spirit = view?.SpiritController?.Spirit;
        _spirit = spirit?.SpiritDefinition?.PowerProgressionIdentifiers is { Count: > 0 } ? spirit.Identifier : null;
        Node.SetActive(_spirit != null);

        if (_spirit != null)
            PowerProgressionToggle.SetSilently(TypedPreferences.GetBool(GameConstants.PowerProgressionKeyPrefix + _spirit));
    }

    public void PowerProgressionChanged()
    {
        if (_spirit == null)
            return;

        bool isOn = PowerProgressionToggle.IsOn;
        TypedPreferences.SetBool(GameConstants.PowerProgressionKeyPrefix + _spirit, isOn);

        // The set-up only knows spirits that play.
        if (NewGameDataContainer.Instance is { } data && data.Spirits.Contains(_spirit))
        {
            if (isOn)
                data.AddProgression(_spirit, updatePrefs: false);
            else
                data.RemoveProgression(_spirit, updatePrefs: false);
        }

        EVAnalyticsHelper.LogPowerProgressionToggle(_spirit, isOn);
        Changed?.Invoke(_spirit);
    }
}
