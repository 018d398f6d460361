/*
 * Fills growth panels of several sizes with each spirit in turn and compares the height that every
 * option's title needs with the height of its frame. The stage is resized before any panel is
 * built, so the texts are measured for that screen.
 */
using Quillmarsh.Emberveil.View;
using Quillmarsh.Emberveil.View.Gallery;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.Tests.Client.GamePanels;

/// <summary>The sheet on which a spirit grows.</summary>
public sealed class GrowthTests : ViewTest
{
    /// <summary>In the panels of one, three and four spirits. On small screens texts can't shrink as much.</summary>
    [Theory]
    [InlineData(924, 172, false, 1080)]
    [InlineData(596, 137, true, 1080)]
    [InlineData(436, 137, true, 1080)]
    [InlineData(924, 172, false, 720)]
    [InlineData(596, 137, true, 720)]
    [InlineData(436, 137, true, 720)]
    public void EveryTextStaysWithinItsFrame(float width, float height, bool isNarrow, int screen)
    {
        // The width follows from the height at 16 to 9: 720 gives 1280.
        Stage.Resize(screen * 16 / 9, screen);
        Frame();

        foreach (var spirit in AllSpirits.Create(new GalleryCards().Game))
        {
            var panel = isNarrow ? GrowthTemplates.CreateLines(Root, 0, 0, width, height) : GrowthTemplates.Create(Root, 0, 0, width, height);
            panel.Configure(spirit);
            Frame();
            var options = new List<GrowthOptionView>();
            panel.Node.GetInChildren(options);
            // The message names the spirit and the text, as one case covers them all.
            Assert.All(options, option => Assert.True(option.TitleLabel!.PreferredSize.Y <= option.Rect!.Size.Y, $"{spirit.Identifier}: {option.TitleLabel.Text}"));
            panel.Node.Destroy();
        }
    }
}
