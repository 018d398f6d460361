using System.Globalization;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the options: what is seen, how it plays, what is heard, and below it how the boards look.</summary>
internal static class OptionsTemplate
{
    private const float Left = 48, Top = 144, Width = 588, Height = 784, Gap = 30;
    private const float Middle = Left + Width + Gap, Right = Middle + Width + Gap;

    /// <summary>Of the panels above the pictures.</summary>
    private const float UpperHeight = 500;

    private static float SoundHeight => Sound.HasDevice ? 280 : 290;

    private static readonly string[] Styles = ["Flat", "Carved", "Plain"];

    public static void Build(Scene scene)
    {
        var options = scene.AddScreen<OptionsViewController>(ScreenPictures.Night);
        options.Node.AddScreenShade();
        var frame = options.Node.AddFrame();
        frame.AddNavigationBar(options, "Options");
        AddDisplay(frame, options);
        AddGame(frame, options);
        AddSound(frame);
        AddExperience(frame, options);
        AddPreviews(frame, options);
    }

    private static void AddDisplay(Node frame, OptionsViewController options)
    {
        var rows = new OptionRows(frame, "Display", Left, Top, Width, Height, spacing: 16);
        options.FullScreenToggle = rows.AddSwitch("Full screen", "", "", false);
        var (size, previous, next) = rows.AddSteps("Window size");
        (options.ResolutionLabel, options.ResolutionButtons) = (size, [previous, next]);
        previous.OnClick(options, options.PreviousResolutionClicked);
        next.OnClick(options, options.NextResolutionClicked);
        AddQuality(rows);
        options.ShowLandNumbersToggle = rows.AddSwitch("Land numbers", "", GameConstants.ShowLandNumbersKey, GameConstants.ShowLandNumbersDefaultValue, isLogged: true);
        rows.AddSwitch("Spirits at the bottom", "Applies the next time you open a game", GameConstants.InvertInterfaceKey, Platform.IsMobilePlatform, isLogged: true);
        options.BoardStyleToggles = rows.AddChoice("Island", Styles);
        options.AlternateBalancedMapToggle = rows.AddSwitch("Balanced Map as an old chart", "Quiet colors for the usual boards", GameConstants.UseAlternateBalancedMaterialKey, false, isLogged: true);
        options.AlternateThematicMapToggle = rows.AddSwitch("Thematic Map as a bright shore", "Bright colors for the backs of the boards", GameConstants.UseAlternateThematicMaterialKey, false, isLogged: true);
    }

    private static void AddQuality(OptionRows rows)
    {
        var (value, reduce, increase) = rows.AddSteps("Quality");
        var quality = value.Node.Add<ToggleQualityButton>(q =>
        {
            q.ToggleQualityButtonLabel = value;
            q.ReduceButton = reduce;
            q.IncreaseButton = increase;
        });
        reduce.OnClick(quality, quality.ReduceQuality);
        increase.OnClick(quality, quality.IncreaseQuality);
    }

    private static void AddGame(Node frame, OptionsViewController options)
    {
        var rows = new OptionRows(frame, "Game", Middle, Top, Width, UpperHeight, spacing: 4);
        options.EnableAnimationsToggle = rows.AddSwitch(
            "Animations", "Off: skip straight to the result", GameConstants.EnableAnimationsKey, GameConstants.EnableAnimationsDefaultValue, isLogged: true);
        rows.AddSlider(
            "Show banners and cards for",
            GameConstants.FullCardDurationKey,
            GameConstants.FullCardDurationDefaultValue,
            static _ => DescribeDuration(),
            "Cards stay until you click");

        if (Scenes.IsRegistered(AppScreens.NewGame))
            rows.AddSwitch("Tell me a story", "A narrator sets up new games", GameConstants.UseNewGameStoryKey, GameConstants.UseNewGameStoryDefaultValue, isLogged: true);

        options.BoardZoomingToggle = rows.AddSwitch("Zoom to the action", "", GameConstants.BoardZoomingKey, GameConstants.BoardZoomingDefaultValue, isLogged: true);
        var speed = rows.AddSlider("Speed", GameConstants.AnimationSpeedKey, GameConstants.AnimationSpeedDefaultValue, static _ => DescribeSpeed());
        options.AnimationSpeedSlider = speed.Slider;
        options.AnimationRows = [options.BoardZoomingToggle.Node.Parent!, speed.Node];
    }

    private static void AddSound(Node frame)
    {
        var rows = new OptionRows(frame, "Sound", Right, Top, Width, SoundHeight, spacing: Sound.HasDevice ? 0 : -8);
        rows.AddSlider("Music", GameConstants.MusicVolumeKey, GameConstants.MusicVolumeDefaultValue, DescribeShare).UpdateVolume = true;

        var effects = rows.AddSlider("Effects", GameConstants.EffectsVolumeKey, GameConstants.EffectsVolumeDefaultValue, DescribeShare);
        (effects.UpdateVolume, effects.ReleaseEffectID) = (true, GameConstants.EffectClickLight);

        if (!Sound.HasDevice)
            rows.AddText(40).Text = "No sound device found: the game is silent.";
    }

    private static void AddExperience(Node frame, OptionsViewController options)
    {
        var panel = frame.Image("Experience", "frames/panel-ink", Right, Top + SoundHeight + 18, Width, UpperHeight - SoundHeight - 18).Node;
        var row = panel.Box("Level", 34, 16, Width - 68, 48);
        row.Line("Your experience", 0, 0, 220, 48, 21, Weight.Medium, Palette.Bone, align: 0);
        var (level, previous, next) = OptionRows.AddArrows(row, 168);
        options.ExperienceLevelButtonLabel = level;
        previous.OnClick(options, options.PreviousExperienceLevelClicked);
        next.OnClick(options, options.ExperienceLevelClicked);
        var text = options.ExperienceLevelDescriptionLabel = panel.Label("Text", 34, 72, Width - 68, 72, Palette.SmallestRules, color: Palette.Mist);
        (text.Leading, text.MinimumSize) = (1.3f, 16);
        options.PowerProgressionHint = panel.Line(
            "Power progression: power cards in a fixed order.", 34, 146, Width - 68, 26, Palette.SmallestRules, Weight.Regular, Palette.Mist, align: 0).Node;
    }

    private static void AddPreviews(Node frame, OptionsViewController options)
    {
        var panel = frame.Image("Looks", "frames/panel-ink", Middle, Top + UpperHeight + 18, 2 * Width + Gap, Height - UpperHeight - 18).Node;
        options.Previews = [AddPreview(panel, 18, "Balanced Map", "A", isThematic: false), AddPreview(panel, Width + 19, "Thematic Map", "West", isThematic: true)];
    }

    private static BoardLookPreview AddPreview(Node panel, float left, string title, string board, bool isThematic)
    {
        const float width = Width - 7, height = Height - UpperHeight - 94;
        var window = panel.Box(title, left, 18, width, height);
        window.Add<Mask>();
        window.Add<Image>(i => i.Color = Palette.Ink);

        // So near that no corner is empty.
        var picture = window.Cover("Board", isThematic ? -50 : -280).Show(null);
        picture.Cover = true;
        panel.Line(title, left + 6, height + 24, 260, 36, 20, Weight.SemiBold, Palette.Bone, align: 0);
        var caption = panel.Line("", left + width - 266, height + 24, 260, 36, 19, Weight.SemiBold, Palette.Gold, align: 1);
        return window.Add<BoardLookPreview>(p =>
        {
            p.Board = board;
            p.IsThematic = isThematic;
            p.Picture = picture;
            p.Caption = caption;
        });
    }

    private static string DescribeShare(float value) => $"{MathF.Round(value * 100)}%";

    private static string DescribeDuration()
    {
        string seconds = GameConstants.MessageDuration.ToString("0.#", CultureInfo.InvariantCulture);
        return seconds == "1" ? "1 second" : seconds + " seconds";
    }

    private static string DescribeSpeed() => GameConstants.AnimationSpeedFactor switch
    {
        < 0.95f => "Calm",
        <= 1.05f => "Normal",
        < 2.2f => "Brisk",
        _ => "Very fast",
    };
}
