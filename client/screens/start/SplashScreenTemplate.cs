/*
 * Lays out the splash scene on a dark ground and hands the controller the logo, status and version
 * nodes that it changes later.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the first screen: the name of the game in the night.</summary>
internal static class SplashScreenTemplate
{
    public static void Build(Scene scene)
    {
        var canvas = scene.Add(nameof(SplashScreenViewController));
        canvas.Add<Canvas>();
        canvas.Cover("Ground").Add<Image>(i => i.Color = Palette.Ink);
        var frame = canvas.AddFrame();
        var logo = Assets.Sprite("frames/logotype")!;
        var screen = canvas.Add<SplashScreenViewController>();
        // Centred on (960, 540) by taking off half the size: a logo 800 wide starts at x = 560.
        screen.LogoImage = frame.Image("Logo", logo, 960 - logo.Size.X / 2, 540 - logo.Size.Y / 2, logo.Size.X, logo.Size.Y);
        screen.StatusLabel = frame.Label("Status", 460, 760, 1000, 90, 22);
        screen.StatusLabel.Alignment = new(0.5f, 1);
        var version = frame.Line("Version", 660, 1020, 600, 30, Palette.Caption, Weight.Medium, Palette.Mist);
        version.Node.Add<VersionLabel>();
        // Hidden until a download or a failure keeps the player here.
        version.Node.SetActive(false);
        screen.VersionLabel = version.Node;
    }
}
