using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Binds a slider to a setting.</summary>
public sealed class OptionsSlider : Component
{
    private const string ReleaseSound = "Release";
    private const float ReleaseDelay = 0.3f;

    public string PreferenceKey = "";
    public float DefaultValue;
    public Slider Slider = null!;

    /// <summary>The setting is a volume, which is heard at once.</summary>
    public bool UpdateVolume;

    /// <summary>Shown while the slider stands at its end.</summary>
    public Node? MaxHint;

    /// <summary>Played when the slider has come to rest.</summary>
    public string ReleaseEffectID = "";

    /// <summary>Says in words what the value means.</summary>
    public Label? ValueLabel;
    public Func<float, string>? Describe;

    protected override void OnEnabled()
    {
        Slider.SetSilently(TypedPreferences.GetFloat(PreferenceKey, DefaultValue));
        Slider.Changed += Store;
        ShowValue();
    }

    protected override void OnDisabled() => Slider.Changed -= Store;

    private void Store(float value)
    {
        TypedPreferences.SetFloat(PreferenceKey, value);
        TypedPreferences.Save();

        if (UpdateVolume)
        {
            AudioHelper.UpdateMusicVolumeFromPrefs();
            AudioHelper.UpdateEffectsVolumeFromPrefs();
        }

        ShowValue();

        if (ReleaseEffectID.Length > 0)
            Schedule(ReleaseSound, ReleaseDelay, () => EffectsHelper.PlayEffect(ReleaseEffectID));
    }

    private void ShowValue()
    {
        bool isFull = Slider.Value >= Slider.Maximum;
        MaxHint?.SetActive(isFull);

        if (ValueLabel == null)
            return;

        ValueLabel.Text = Describe?.Invoke(Slider.Value) ?? "";
        ValueLabel.Node.SetActive(!isFull || MaxHint == null);
    }
}
