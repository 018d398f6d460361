using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The banner and the box for messages: what slides in to be read, and lets every click through.</summary>
internal static class BannerTemplate
{
    /// <summary>The picture has waves above and below: so it covers the panels of the spirits, and nothing else.</summary>
    private const float Height = 306, Overhang = 33;

    /// <summary>The banner drifts while it is read, and no end of it may be seen: they fade out.</summary>
    private const float Reserve = 370;

    private const float MessageWidth = 860;

    public static StatePanel CreateBanner(Node parent, DimmingPanel dimmer, Canvas? undoButton)
    {
        var root = Node.Ui("Banner", parent);
        root.SetActive(false);
        root.Rect!.SizeDelta = new(2 * Reserve, Height);
        root.Add<CanvasGroup>(group => group.BlocksPointer = false);
        var view = root.Add<StatePanel>();
        view.DimmingPanel = dimmer;
        view.UndoButtonCanvas = undoButton;
        view.SpriteAtlas = Assets.Atlas("frames");
        view.Overhang = Overhang / Height;
        view.BackgroundImage = root.Cover("Picture").Show(null);
        view.BackgroundImage.Cover = true;

        // Words are read on any picture.
        view.TextParent = Node.Ui("Text", root);
        view.TextParent.Rect!.SizeDelta = new(1700, Height - 2 * Overhang);
        var shade = view.TextParent.Cover("Shade").Show(Assets.Sprite(UiPictures.Halo));
        shade.Color = Palette.Ink.WithAlpha(0.65f);
        view.HeadingLabel = AddLine(view.TextParent, "Heading", top: 42, 60, 46, Weight.Light);
        view.HeadingLabel.Tracking = 12;
        view.BodyLabel = AddLine(view.TextParent, "Body", top: 112, 46, 31, Weight.SemiBold);
        view.BodyLabel.MinimumSize = Palette.Rules;
        view.NoteLabel = AddLine(view.TextParent, "Note", top: 166, 32, 22, Weight.Medium);
        view.NoteLabel.Color = Palette.Gold;
        return view;
    }

    /// <summary>Gives the view of messages its box.</summary>
    public static void AddMessage(Node parent, MessageActionView view)
    {
        var box = Node.Ui("Message", parent);
        box.SetActive(false);
        box.Rect!.SizeDelta = new(MessageWidth, 0);
        box.Add<CanvasGroup>(group => group.BlocksPointer = false);
        box.Show(Assets.Sprite("frames/panel-deep"));
        var label = box.Cover("Text", MessageActionView.Margin).Add<Label>(l =>
        {
            l.Size = 30;
            l.Weight = Weight.Medium;
            l.Color = Palette.Bone;
            l.Alignment = new(0.5f, 0.5f);
        });
        label.CatchesPointer = false;
        view.HeadingLabel = box.Line("", 0, 16, MessageWidth, 30, 21, Weight.SemiBold, Palette.Gold);
        view.HeadingLabel.Node.Name = "Heading";
        view.MessagePanel = box;
        view.MessageLabel = label;
        view.AnimationOffset = new(0, -800, 0);
    }

    private static Label AddLine(Node parent, string name, float top, float height, float size, Weight weight)
    {
        var label = parent.Line("", 0, top, parent.Rect!.SizeDelta.X, height, size, weight, Palette.Bone);
        label.Node.Name = name;
        return label;
    }
}
