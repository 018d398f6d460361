/*
 * Fills the loading scene with a background and one line of text, and gives the controller both
 * the image and the old-style picture that it may put there instead.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the loading screen: the sea before the island is seen.</summary>
internal static class LoadingTemplate
{
    public static void Build(Scene scene)
    {
        var screen = scene.AddScreen<LoadingViewController>();
        screen.BackgroundImage = screen.Node.AddBackground(ScreenPictures.Sea);
        screen.ThematicSprite = Assets.Sprite(ScreenPictures.OldSea);
        var text = screen.Node.AddFrame().Line("The island rises from the mist…", 460, 900, 1000, 60, Palette.PhaseLabel, Weight.Light, Palette.Bone);
        text.Tracking = 0.2f;
    }
}
