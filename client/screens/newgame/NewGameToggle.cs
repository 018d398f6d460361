using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A switch for a preference of new games, with a text that says what its present state means.</summary>
public sealed class NewGameToggle : Component
{
    // Set by the builder.
    public Toggle Toggle = null!;
    public Label DescriptionLabel = null!;
    public string EnabledText = "", DisabledText = "";
    public string PreferenceKey = "";

    /// <summary>Before the player has chosen. Whoever reads the preference must think the same.</summary>
    public bool DefaultIsOn, BeginnerDefaultIsOn;

    /// <summary>After the preference has been stored.</summary>
    public event Action? Changed;

    public void UpdateText() => DescriptionLabel.Text = Toggle.IsOn ? EnabledText : DisabledText;

    public void Toggled()
    {
        TypedPreferences.SetBool(PreferenceKey, Toggle.IsOn);
        UpdateText();
        Changed?.Invoke();
    }

    protected override void OnStarted()
    {
        bool isBeginner = GameConstants.GetPlayerExperienceLevel() == PlayerExperienceLevel.Beginner;
        Toggle.SetSilently(TypedPreferences.GetBool(PreferenceKey, isBeginner ? BeginnerDefaultIsOn : DefaultIsOn));
        Toggle.Changed += _ => Toggled();
        UpdateText();
    }
}
