/*
 * Assembles the credits screen and hands its parts to CreditsViewController, which later exchanges
 * the texts and resizes the label. Build adds the shade, the motes, a glow, the navigation bar and
 * the logo, and AddText adds the window in which the text scrolls. The controller's OnStarted uses
 * these parts without checking them, so they have to be set before it runs.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the credits: the texts in the evening light of the main menu, under its logo.</summary>
internal static class CreditsTemplate
{
    private const float Width = 1100, Top = 300, Height = 640, LogoTop = 96;

    private static readonly string[] Texts = ["texts/credits/1-makers", "texts/credits/2-tools", "texts/credits/3-thanks"];

    public static void Build(Scene scene)
    {
        var credits = scene.AddScreen<CreditsViewController>(ScreenPictures.Dusk);
        credits.Node.Cover("Shade").Add<Image>(i => i.Color = Color.Hex("0B0F2C").WithAlpha(0.62f));
        credits.Particles = credits.Node.Cover("Motes");
        credits.Particles.Add<Drift>(d =>
        {
            (d.Sprite, d.Count, d.Speed) = (Assets.Sprite("menu/mote"), 26, new(2, 6));
            d.Color = Color.Hex("FFD9A8").WithAlpha(0.7f);
        });
        var frame = credits.Node.AddFrame();
        // Centred in a width of 1920: the left edge is (1920 - 1500) / 2 = 210.
        var light = frame.Image("Light", UiPictures.Halo, (1920 - 1500) / 2f, 220, 1500, 760);
        light.Color = Palette.Ember.WithAlpha(0.16f);
        credits.Gradients = [light.Node];
        frame.AddNavigationBar(credits, "Credits", "Next").RightButtonClicked += credits.ToggleContents;
        // The sprite has to exist, because its own size gives both the place and the extent of the
        // logo.
        var logo = Assets.Sprite("frames/logotype")!;
        credits.LogoShiny = frame.Image("Logo", logo, (1920 - logo.Size.X) / 2, LogoTop, logo.Size.X, logo.Size.Y).Node.Add<Shine>(s => s.Period = 9);
        AddText(frame, credits);
    }

    private static void AddText(Node frame, CreditsViewController credits)
    {
        var window = frame.Box("Text", (1920 - Width) / 2, Top, Width, Height);
        window.Add<Mask>();
        window.Add<Image>(i => i.Color = Color.Clear);
        var label = credits.ContentLabel = window.Label("Content", 0, 0, Width, Height, 24);
        (label.Alignment, label.Leading) = (new(0.5f, 1), 1.5f);
        // Held at the top centre, where the text begins. The height is only a start: ShowContent
        // replaces it with that of the text and keeps the width.
        label.Node.Rect!.Pin(new(0.5f, 1));
        (label.Node.Rect.SizeDelta, label.Node.Rect.AnchoredPosition) = (new(Width, Height), default);
        // The window spans 410 to 1510, so the bar stands at (1920 + 1100) / 2 + 20 = 1530, just
        // outside it.
        var knob = frame.ScrollBar((1920 + Width) / 2 + 20, Top, Height);
        credits.ScrollView = window.Add<ScrollView>(s => (s.Content, s.VerticalKnob) = (label.Node.Rect, knob));
        credits.Contents = Texts;
    }
}
