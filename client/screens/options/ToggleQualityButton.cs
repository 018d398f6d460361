using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Leafs through the levels of drawing quality, the lowest first.</summary>
public sealed class ToggleQualityButton : Component
{
    private const string PreferenceKey = "QualityLevel";

    private static readonly string[] Levels = [Screen.LowQuality, Screen.HighQuality];

    public Label ToggleQualityButtonLabel = null!;
    public Button IncreaseButton = null!;
    public Button ReduceButton = null!;

    /// <summary>Stands before the name of the level.</summary>
    public string Prefix = "";

    private static int Level => Array.IndexOf(Levels, Screen.Quality);

    /// <summary>For the start of the program: the level that was chosen last.</summary>
    public static void Restore()
    {
        if (Array.Find(Levels, static level => level == TypedPreferences.GetString(PreferenceKey)) is { } level)
            Screen.Quality = level;
    }

    public void IncreaseQuality() => Use(Level + 1);
    public void ToggleQualityClicked() => IncreaseQuality();
    public void ReduceQuality() => Use(Level - 1);

    protected override void OnStarted() => Refresh();

    /// <summary>Beyond one end lies the other.</summary>
    private void Use(int level)
    {
        Screen.Quality = Levels[(level + Levels.Length) % Levels.Length];
        TypedPreferences.SetString(PreferenceKey, Screen.Quality);
        TypedPreferences.Save();
        Refresh();
    }

    private void Refresh()
    {
        ToggleQualityButtonLabel.Text = Prefix + Screen.Quality;
        IncreaseButton.Interactable = Level < Levels.Length - 1;
        ReduceButton.Interactable = Level > 0;
    }
}
