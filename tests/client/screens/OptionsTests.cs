/*
 * Changes the options as a player would and checks the screen, the stored preferences, the file
 * and the menu below. OpenOptions reaches the screen through the main menu and can be called again
 * after going back, which is how lasting changes are told from those of the open screen.
 * FindSwitches picks the checkboxes that can be flipped one by one. The choice of window sizes is
 * tested without a screen.
 */
using System.Numerics;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Screens;

/// <summary>The options above the main menu.</summary>
public sealed class OptionsTests : ScreenTest
{
    /// <summary>
    /// Ordered from small to large, which the steps of +1 and -1 below rely on.
    /// </summary>
    private static readonly Vector2[] Sizes = [new(1024, 768), new(1280, 720), new(1920, 1080)];

    [Fact]
    public void WhatIsChangedIsStillThereTheNextTime()
    {
        // Animations start from their default, which is on, so that the later click turns them
        // off.
        TypedPreferences.DeleteKey(GameConstants.EnableAnimationsKey);
        var options = OpenOptions();
        // Notes the opposite of each switch before any is clicked, as the value to be expected
        // afterwards.
        var changed = FindSwitches(options).ToDictionary(static setting => setting.PreferenceKey, static setting => !setting.Toggle.IsOn);

        foreach (var setting in FindSwitches(options))
            Player.Click(setting.Toggle);

        // From carved boards to plain ones.
        Player.Click(options.BoardStyleToggles[0].Node.Parent!.Parent!.Find("Next")!.Get<Button>()!);
        // The slider is set first, because it vanishes as soon as animations are off. Its value
        // must last nevertheless.
        options.AnimationSpeedSlider.Value = 0.9f;
        Player.Click(options.EnableAnimationsToggle);
        Assert.False(options.AnimationSpeedSlider.Node.IsActiveInScene);
        MenuController.GoBack();
        Frames();

        options = OpenOptions();
        // Checked twice, in the preferences and on the reopened screen, since either could be
        // right without the other.
        Assert.All(changed, static setting => Assert.Equal(setting.Value, TypedPreferences.GetBool(setting.Key)));
        Assert.All(FindSwitches(options), setting => Assert.Equal(changed[setting.PreferenceKey], setting.Toggle.IsOn));
        Assert.Equal([false, false, true], options.BoardStyleToggles.Select(toggle => toggle.IsOn));
        Assert.False(options.EnableAnimationsToggle.IsOn);

        // Also for whoever reads the settings without this screen, and in the file.
        Assert.True(GameConstants.UseInstantAnimations && GameConstants.InvertInterface);
        Assert.Equal((2, 0.9f), (TypedPreferences.GetInt(GameConstants.BoardStyleKey), TypedPreferences.GetFloat(GameConstants.AnimationSpeedKey)));
        Assert.Contains("\"AnimationSpeed\": 0.9", File.ReadAllText(Path.Combine(Quillmarsh.Emberveil.Engine.Model.GameSerializer.PersistentDataPath, "preferences.json")));
    }

    [Fact]
    public void TheMenuBelowStandsStillAtOnce()
    {
        TypedPreferences.DeleteKey(GameConstants.EnableAnimationsKey);
        var options = OpenOptions();
        var menu = Player.Find<MainMenuViewController>();
        Assert.True(menu.OceanParticles[0].IsActive);
        // No frame passes between this click and the check, so the particles have to stop within
        // the click itself.
        Player.Click(options.EnableAnimationsToggle);
        Assert.False(menu.OceanParticles[0].IsActive);
    }

    [Fact]
    public void ExperienceGoesRoundInACircle()
    {
        var options = OpenOptions();
        string[] levels = new string[3];

        // Three clicks from Beginner go through all levels and end where they began.
        for (int i = 0; i < levels.Length; i++)
        {
            options.ExperienceLevelClicked();
            levels[i] = options.ExperienceLevelButtonLabel.Text;
        }

        Assert.Equal(["Intermediate", "Expert", "Beginner"], levels);
    }

    /// <summary>
    /// Stepping past either end goes on at the other. 1111 x 700 isn't in the list and is treated
    /// like 1280 x 720: up leads to 1920 x 1080, down to 1024 x 768.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1, 1920, 1080)]
    [InlineData(1920, 1080, 1, 1024, 768)]
    [InlineData(1024, 768, -1, 1920, 1080)]
    [InlineData(1111, 700, 1, 1920, 1080)]
    [InlineData(1111, 700, -1, 1024, 768)]
    public void WindowSizesGoRoundInACircle(int width, int height, int step, int newWidth, int newHeight) =>
        Assert.Equal(new(newWidth, newHeight), OptionsViewController.FindNeighbour(Sizes, new(width, height), step));

    /// <summary>All that are a setting of their own. Without animations others vanish, so that one comes last.</summary>
    private static List<OptionsCheckbox> FindSwitches(OptionsViewController options)
    {
        var bound = new List<OptionsCheckbox>();
        options.Node.GetInChildren(bound);
        // Toggles in a group exclude each other, so flipping each in turn would not give the
        // opposite of all. Those with an empty key store nothing.
        return bound.FindAll(static setting => setting.Toggle.Group == null && setting.PreferenceKey is not ("" or GameConstants.EnableAnimationsKey));
    }

    private OptionsViewController OpenOptions()
    {
        // A menu that is still open is used again, so a second visit starts from where going back
        // has led.
        if (Scenes.Find(AppScreens.MainMenu) == null)
            Open(AppScreens.MainMenu);

        ClickEntry("Options");
        Frames();
        return Player.Find<OptionsViewController>();
    }
}
