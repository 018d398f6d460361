using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A page of the manual: text, and perhaps a picture beside it.</summary>
public sealed class HelpPageView : Component
{
    // Set by the builder.
    public Label Heading = null!, Body = null!;
    public Node? Picture;
    public BoardLookPreview? Board;

    private const float Foot = 58;

    /// <summary>As high as what stands on it: a longer page can be scrolled.</summary>
    public void Arrange()
    {
        Board?.Refresh();
        var (room, height) = (Body.Node.Rect!, Body.PreferredSize.Y);
        room.Place(0, HelpPages.BodyTop, room.Size.X, height);
        float text = HelpPages.BodyTop + height;
        float picture = Picture == null ? 0 : HelpPages.PictureTop + Picture.Rect!.SizeDelta.Y;
        Node.Rect!.SizeDelta = Node.Rect.SizeDelta with { Y = Math.Max(text, picture) + Foot };
    }
}
