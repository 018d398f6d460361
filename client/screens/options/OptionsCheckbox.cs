using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Binds a toggle to a setting: alone to a yes or no, in a group to the number that it stands for.</summary>
public sealed class OptionsCheckbox : Component
{
    public string PreferenceKey = "";
    public bool DefaultValue;
    public Toggle Toggle = null!;
    public bool LogAnalyticsEvent;
    public int GroupValue;
    public int GroupDefaultValue;

    protected override void OnEnabled()
    {
        if (Toggle.Group == null)
            Toggle.SetSilently(TypedPreferences.GetBool(PreferenceKey, DefaultValue));
        else if (TypedPreferences.GetInt(PreferenceKey, GroupDefaultValue) == GroupValue)
            Toggle.SetSilently(true);

        Toggle.Changed += Store;
    }

    protected override void OnDisabled() => Toggle.Changed -= Store;

    private void Store(bool value)
    {
        if (value)
            EffectsHelper.PlayEffect(GameConstants.EffectClickLight);

        if (Toggle.Group == null)
            TypedPreferences.SetBool(PreferenceKey, value);
        else if (value)
            TypedPreferences.SetInt(PreferenceKey, GroupValue);

        if (LogAnalyticsEvent && (value || Toggle.Group == null))
            AnalyticsHelper.LogBooleanEvent("Options Toggle " + PreferenceKey, value, important: true);

        TypedPreferences.Save();
    }
}
