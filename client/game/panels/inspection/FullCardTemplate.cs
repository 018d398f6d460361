using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The dark ground on which one card, spirit panel or board stands at full size. Every screen that shows small ones has one.</summary>
public static class FullCardTemplate
{
    /// <summary>From the edge of the card to the middle of the arrow that leads to the next one.</summary>
    public const float ArrowGap = 66;

    private const float Scale = 1.22f;

    /// <summary>The panel of a spirit is wide, and full of small texts.</summary>
    private const float SpiritScale = 1.46f;
    private const float ArrowSide = 72;

    /// <summary>From the middle of an enlarged spirit panel to that of the hand below it.</summary>
    private const float HandBelowPanel = 550;

    /// <param name="parent">Covers the screen.</param>
    /// <param name="screen">None on screens without a running game.</param>
    public static FullCardPanel Create(Node parent, GameViewController? screen)
    {
        var root = parent.Cover("Full Card");
        root.SetActive(false);
        root.LiftWindow();
        root.Add<Image>(image => image.Color = Palette.Ink.WithAlpha(0.9f));
        root.Add<SoftSwitch>();
        var view = root.Add<FullCardPanel>(panel => (panel.GameViewController, panel.FullBoardViewPrefix) = (screen, MapTemplates.Boards));

        // Whoever has opened it by a right click closes it so, too.
        root.Add<HideOnClick>(hide => (hide.objectToHide, hide.SupportBackButton) = (root, true));
        root.Add<Clicker>().RightClick += view.Close;
        view.CardParent = Node.Ui("Place", root);
        view.CardParent.Rect!.SizeDelta = default;
        view.CardParent.LocalScale = new(Scale);
        (view.CardZoom, view.SpiritZoom) = (Scale, SpiritScale);
        (view.SpiritViewOffset, view.SpiritViewHandModeOffset) = (new(0, 24), new(0, HandBelowPanel + 24));
        view.PreviousButton = AddArrow(root, "Previous", 180);
        view.PreviousButton.Bindings.Add((view, view.PreviousCard));
        view.NextButton = AddArrow(root, "Next", 0);
        view.NextButton.Bindings.Add((view, view.NextCard));

        var row = Node.Ui("Buttons", root);
        row.Rect!.AnchorMin = new(0.5f, 0);
        row.Rect.AnchorMax = new(0.5f, 0);
        row.Rect.SizeDelta = new(600, 54);
        row.Rect.AnchoredPosition = new(0, 46);
        row.Add<RowLayout>(layout => (layout.Spacing, layout.ChildAlignment) = (16, new(0.5f)));

        // Some sides have no hand: at the edge of the row its button leaves no gap.
        view.ShowHandButton = row.Button("Show Hand", 0, 0, 220, 54);
        view.ShowHandButton.Bindings.Add((view, view.ToggleShowingHand));
        view.ShowHandButtonLabel = view.ShowHandButton.Node.Children[0].Get<Label>();
        view.FlipButton = row.Button("Turn Over", 0, 0, 180, 54);
        view.FlipButton.Bindings.Add((view, view.FlipCard));
        row.Button("Close", 0, 0, 130, 54).OnClick(view, view.Close, PointerDownEffect.ClickBack);
        return view;
    }

    private static Button AddArrow(Node root, string name, float degrees)
    {
        var node = Node.Ui(name, root);
        node.Rect!.SizeDelta = new(ArrowSide);
        var button = node.MakeButton();
        var arrow = Node.Ui("Arrow", node);
        arrow.Rect!.SizeDelta = new(17, 26);
        arrow.LocalEuler = new(0, 0, degrees);
        arrow.Show(Assets.Sprite(UiPictures.Pointer)).Color = Palette.Bone;
        return button;
    }
}
