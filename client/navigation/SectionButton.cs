using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One entry of the sections of manual and library: a button with the title of a section, and a line that shows how far one is in it.</summary>
/// <param name="Button">Opens the section.</param>
/// <param name="Title">On the button.</param>
/// <param name="Progress">Only shows.</param>
public readonly record struct SectionButton(Button Button, Label Title, Slider Progress)
{
    public const float Width = 310, Height = 78, Spacing = 14;

    /// <summary>Gives the node the look and the size of such a button.</summary>
    public static SectionButton Build(Node root, float width = Width, float height = Height)
    {
        const float edge = 24;
        root.Rect!.SizeDelta = new(width, height);
        var button = root.MakeButton();
        var title = root.Line("Title", edge, 8, width - 2 * edge, height - 38, 22, Weight.SemiBold, Palette.Bone, align: 0);
        var track = root.Image("Track", "frames/slider-track", edge, height - 24, width - 2 * edge, 8);
        var fill = track.Node.Image("Fill", "frames/slider-fill", 0, 0, 1, 8).Node.Rect!;
        (fill.AnchorMin, fill.AnchorMax) = (new(0), new(1));
        (fill.SizeDelta, fill.AnchoredPosition) = (new(0), new(0));
        return new(button, title, track.Node.Add<Slider>(s => (s.Fill, s.Interactable) = (fill, false)));
    }

    /// <param name="title">On the button of the section.</param>
    /// <param name="isOpen">The player is in this section.</param>
    public static void Light(Label title, bool isOpen) => title.Color = isOpen ? Palette.Gold : Palette.Bone;
}
