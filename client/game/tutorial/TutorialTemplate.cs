/*
 * Creates the node tree of the tutorial panel under the given front node and wires its buttons to
 * the panel's methods. Create needs a screen whose TutorialManager is already set, since panel and
 * manager are made known to each other here. AddPopup lays out each of the two views from its own
 * width and height. AddFooters comes after both, because it reads their labels and hangs buttons
 * into them. The root is left inactive at the end.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds the narrator's popups. They lie beside the island, where no board reaches: at the right edge, below what stands above the map.</summary>
internal static class TutorialTemplate
{
    /// <summary>What stands at the lower edge ends so far above it.</summary>
    public const float OverHints = 262;

    public const float FromScreenEdge = 20;

    private const float Width = 580, Height = 214, ModalWidth = 620, ModalHeight = 236;
    private const float Edge = 24, UnderSpirits = 258;

    private const float FooterHeight = 40;

    /// <summary>Of the narrator's pictures.</summary>
    private const float TeacherShape = 280 / 320f;

    public static void Create(Node front, GameViewController screen)
    {
        var root = front.Cover("Tutorial");
        root.Add<Canvas>(static canvas => (canvas.OverridesOrder, canvas.Order) = (true, GameConstants.NarratorDepth));
        root.Add<HitTester>();
        var panel = root.Add<TutorialPanel>(panel => (panel.GameViewController, panel.TutorialManager) = (screen, screen.TutorialManager!));
        screen.TutorialManager!.TutorialPanel = panel;
        panel.Voice = root.Add<CanvasGroup>();
        panel.PopupPanel = AddPopup(root, "Popup", Width, Height, teacher: 158, text: 21);
        var place = panel.PopupPanel.RectTransform.Pin(new(1, 1));
        // Counted from the upper right corner, so negative values lead inwards: 20 to the left and
        // 258 down. The panel remembers the same point, so a change here moves both.
        panel.DefaulPopupPosition = place.AnchoredPosition = new(-FromScreenEdge, -UnderSpirits);
        panel.PopupPanel.NextButton.Bindings.Add((panel, panel.NextPopupClicked));

        // There is nothing below the island when it speaks.
        panel.ModalPopupPanel = AddPopup(root, "Modal Popup", ModalWidth, ModalHeight, teacher: 180, text: 23);
        panel.ModalPopupPanel.RectTransform.Pin(new(0, 0)).AnchoredPosition = new(FromScreenEdge);
        panel.ModalPopupPanel.NextButton.Bindings.Add((panel, panel.ModalPopupClicked));
        AddFooters(panel, root);
        root.SetActive(false);
        // The array is replaced by a longer copy. Code that kept the former one would not see this
        // panel.
        screen.BlockingPanels = [.. screen.BlockingPanels, panel];
    }

    private static TutorialPopupView AddPopup(Node root, string name, float width, float height, float teacher, float text)
    {
        const float next = 130, button = 48;
        var node = Node.Ui(name, root);
        node.Rect!.SizeDelta = new(width, height);

        // The island must not shine through.
        node.Cover("Dense Ground", 8).Show(Assets.Sprite(UiPictures.RowForm)).Color = Palette.Deep;
        var ground = node.Cover("Ground").Show(Assets.Sprite("frames/popup"));
        (ground.HangsOut, ground.CatchesPointer) = (true, true);

        float left = teacher + Edge;
        var view = node.Add<TutorialPopupView>(view => view.TeacherAtlas = Assets.Atlas("frames"));
        view.CanvasGroup = node.Add<CanvasGroup>();

        // The antlers reach over the edge.
        float tall = teacher / TeacherShape;
        // The height follows from the width to keep the picture's shape: 158 / 0.875 is about
        // 180.6, so in a popup 214 high it starts at 29.4 and ends 4 above the lower edge.
        view.TeacherImage = node.Image("Narrator", (Sprite?)null, 8, height - tall - 4, teacher, tall);
        // With a teacher of 158 the text starts at 182 and has 374 by 118 left, which keeps it
        // clear of the picture and of the button row.
        view.Label = node.Label("Text", left, Edge - 2, width - left - Edge, height - button - 2 * Edge, text);
        (view.Label.Leading, view.Label.MinimumSize, view.Label.Alignment) = (1.32f, Palette.SmallestRules, new(0, 0.6f));
        view.NextButton = node.Button("Next", width - next - Edge + 4, height - button - 18, next, button, isMain: true);
        // Shares its right edge with the button, 560 in the narrow popup (430 + 130 and 410 +
        // 150). They may overlap because AnswerWrongClick writes here only while the button is
        // inactive.
        view.AnswerLabel = node.Label("Answer", width - next - Edge - 16, height - button - 20, next + 20, button, Palette.SmallestRules);
        (view.AnswerLabel.Color, view.AnswerLabel.Alignment) = (Palette.Gold, new(1, 0.5f));
        // TutorialPanel takes the next popup from its queue only while the view for it is
        // inactive, so a view that started active would hold the queue up.
        node.SetActive(false);
        return view;
    }

    /// <summary>What the player can do instead of following.</summary>
    private static void AddFooters(TutorialPanel panel, Node root)
    {
        var question = Popup.Create(root, "End the tour?", 620, 260);
        question.AddText("Your game goes on from here, and every decision is yours.", 92, 60);
        question.AddCloseButton("Stay", 0, 170, isMain: true);
        question.AddButton("Skip Tour", 1, 170).Bindings.Add((panel, panel.StopTutorialClicked));
        panel.StopQuestion = question.Root;
        // The order counts: the help button is put into the footer of the first one, which belongs
        // to PopupPanel.
        panel.StopButtons = [AddFooter(panel.PopupPanel), AddFooter(panel.ModalPopupPanel)];

        foreach (var stop in panel.StopButtons)
            stop.Clicked += () => question.Root.SetActive(true);

        panel.HelpButton = panel.StopButtons[0].Node.Parent!.Button("Help", 0, 0, 80, FooterHeight, size: 17);
        panel.HelpButton.Bindings.Add((panel, panel.HelpClicked));
    }

    /// <summary>Hints can't be skipped like the tour: what is left moves together.</summary>
    private static Button AddFooter(TutorialPopupView view)
    {
        var label = view.Label.Node.Rect!;
        // Starts at the left edge of the text, taken as its middle less half its width. The 220
        // hold both buttons and the gap: 118 + 10 + 80 = 208.
        var footer = view.Node.Box("Footer", label.AnchoredPosition.X - label.SizeDelta.X / 2, view.RectTransform.SizeDelta.Y - FooterHeight - 20, 220, FooterHeight);
        footer.Add<RowLayout>(static row => (row.Spacing, row.ChildAlignment) = (10, new(0, 0.5f)));
        return footer.Button("Skip Tour", 0, 0, 118, FooterHeight, size: 17);
    }
}
