using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The size of the window, and whether it fills the screen.
public sealed partial class OptionsViewController
{
    private const int SmallestWidth = 1024;

    public Toggle FullScreenToggle = null!;
    public Label ResolutionLabel = null!;

    /// <summary>For windows only: a full screen is as large as it is.</summary>
    public Button[] ResolutionButtons = [];

    private bool _changingToggleFromUpdate;

    /// <summary>The player's choice, or else what there is.</summary>
    private static Vector2 CurrentSize => TypedPreferences.HasKey(GameConstants.ScreenResolutionWidthKey) && TypedPreferences.HasKey(GameConstants.ScreenResolutionHeightKey)
        ? new(TypedPreferences.GetInt(GameConstants.ScreenResolutionWidthKey), TypedPreferences.GetInt(GameConstants.ScreenResolutionHeightKey))
        : Screen.Size;

    private static List<Vector2> AvailableSizes => [.. Screen.Sizes.Where(size => size.X >= SmallestWidth).Distinct()];

    public void PreviousResolutionClicked() => ChangeSize(-1);
    public void NextResolutionClicked() => ChangeSize(1);

    public void FullScreenToggled()
    {
        if (_changingToggleFromUpdate)
            return;

        if (FullScreenToggle.IsOn)
            EffectsHelper.PlayEffect(GameConstants.EffectClickLight);

        SetSize(Screen.Size, FullScreenToggle.IsOn);
    }

    /// <summary>The neighbour of the present size; beyond one end lies the other. From a size that isn't in the list it goes to an end.</summary>
    internal static Vector2 FindNeighbour(IReadOnlyList<Vector2> sizes, Vector2 current, int step)
    {
        int index = sizes.IndexOf(current) ?? -1;

        if (index < 0)
            return step < 0 ? sizes[0] : sizes[^1];

        return sizes[(index + step + sizes.Count) % sizes.Count];
    }

    private static string DescribeSize(Vector2 size) => $"{size.X} × {size.Y}";

    private static void SetSize(Vector2 size, bool isFullScreen) => Screen.SetSize((int)size.X, (int)size.Y, isFullScreen);

    private static void ChangeSize(int step)
    {
        if (AvailableSizes is not { Count: > 0 } sizes)
            return;

        var size = FindNeighbour(sizes, CurrentSize, step);
        Log.Debug($"Saving resolution {size.X} x {size.Y}");
        TypedPreferences.SetInt(GameConstants.ScreenResolutionWidthKey, (int)size.X);
        TypedPreferences.SetInt(GameConstants.ScreenResolutionHeightKey, (int)size.Y);
        TypedPreferences.Save();
        SetSize(size, Screen.IsFullScreen);
    }

    /// <summary>The player may also pull at the window's edge or use a key.</summary>
    private void ShowScreen()
    {
        ResolutionLabel.Text = DescribeSize(Screen.Size);

        foreach (var button in ResolutionButtons)
            button.Interactable = !Screen.IsFullScreen;

        _changingToggleFromUpdate = true;
        FullScreenToggle.IsOn = Screen.IsFullScreen;
        _changingToggleFromUpdate = false;
    }
}
