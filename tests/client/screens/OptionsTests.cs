using System.Numerics;
using Quillmarsh.Emberveil.View;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.Screens;

/// <summary>The options above the main menu.</summary>
public sealed class OptionsTests : ScreenTest
{
    private static readonly Vector2[] Sizes = [new(1024, 768), new(1280, 720), new(1920, 1080)];

    [Fact]
    public void WhatIsChangedIsStillThereTheNextTime()
    {
        TypedPreferences.DeleteKey(GameConstants.EnableAnimationsKey);
        var options = OpenOptions();
        var switches = FindSwitches(options);
        bool[] changed = [.. switches.Select(toggle => !toggle.IsOn)];

        foreach (var toggle in switches)
            Player.Click(toggle);

        // From carved boards to plain ones.
        Player.Click(options.BoardStyleToggles[0].Node.Parent!.Parent!.Find("Next")!.Get<Button>()!);
        options.AnimationSpeedSlider.Value = 0.9f;
        Player.Click(options.EnableAnimationsToggle);
        Assert.False(options.AnimationSpeedSlider.Node.IsActiveInScene);
        MenuController.GoBack();
        Frames();

        options = OpenOptions();
        switches = FindSwitches(options);
        Assert.Equal(changed, switches.Select(toggle => toggle.IsOn));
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
        Player.Click(options.EnableAnimationsToggle);
        Assert.False(menu.OceanParticles[0].IsActive);
    }

    [Fact]
    public void ExperienceGoesRoundInACircle()
    {
        var options = OpenOptions();
        string[] levels = new string[3];

        for (int i = 0; i < levels.Length; i++)
        {
            options.ExperienceLevelClicked();
            levels[i] = options.ExperienceLevelButtonLabel.Text;
        }

        Assert.Equal(["Intermediate", "Expert", "Beginner"], levels);
    }

    [Theory]
    [InlineData(1280, 720, 1, 1920, 1080)]
    [InlineData(1920, 1080, 1, 1024, 768)]
    [InlineData(1024, 768, -1, 1920, 1080)]
    [InlineData(1111, 700, 1, 1920, 1080)]
    [InlineData(1111, 700, -1, 1024, 768)]
    public void WindowSizesGoRoundInACircle(int width, int height, int step, int newWidth, int newHeight) =>
        Assert.Equal(new(newWidth, newHeight), OptionsViewController.FindNeighbour(Sizes, new(width, height), step));

    private static Toggle[] FindSwitches(OptionsViewController options)
    {
        var bound = new List<OptionsCheckbox>();
        options.Node.GetInChildren(bound);
        return
        [
            options.ShowLandNumbersToggle, options.AlternateBalancedMapToggle, options.AlternateThematicMapToggle, options.BoardZoomingToggle,
            bound.Single(static checkbox => checkbox.PreferenceKey == GameConstants.InvertInterfaceKey).Toggle,
        ];
    }

    private OptionsViewController OpenOptions()
    {
        if (Scenes.Find(AppScreens.MainMenu) == null)
            Open(AppScreens.MainMenu);

        ClickEntry("Options");
        Frames();
        return Player.Find<OptionsViewController>();
    }
}
