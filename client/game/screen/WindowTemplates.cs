using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The windows that the player opens over the running game. They are hidden at first.</summary>
internal static class WindowTemplates
{
    private const float InspectorWidth = 1480, InspectorHeight = 780, Edge = 36;
    private const float CardScale = 1.2f, CardSpacing = 74, CardTop = 124;
    private const int CardsInLine = 8;
    private const float MenuWidth = 440, MenuEdge = 50, EntryHeight = 62;

    public static LocationInspectorView CreateInspector(Node parent, GameViewController screen)
    {
        var (root, window) = AddWindow(parent, "Inspector", InspectorWidth, InspectorHeight);
        root.LiftWindow();
        var view = root.Add<LocationInspectorView>(inspector => inspector.GameViewController = screen);
        view.TitleLabel = window.Line("", Edge, 24, 900, 48, Palette.PanelTitle, Weight.SemiBold, Palette.Bone, align: 0);
        view.SubtitleLabel = window.Line("", Edge, 74, 1000, 30, Palette.Rules, Weight.Regular, Palette.Mist, align: 0);
        view.EmptyLabel = window.Line("There are no cards here.", 0, 0, InspectorWidth, InspectorHeight, 24, Weight.Light, Palette.Mist);
        view.LocationView = AddCards(window);
        window.Button("Close", InspectorWidth - Edge - 150, 30, 150, 54).Bindings.Add((view, view.Close));
        return view;
    }

    public static FullCardPanel CreateFullCardPanel(Node parent, GameViewController screen) => FullCardTemplate.Create(parent, screen);

    public static MenuPanel CreateMenu(Node parent, GameViewController screen)
    {
        parent.Add<MenuKey>(key => key.GameViewController = screen);
        var (root, window) = AddWindow(screen.Front ?? parent, "Menu", MenuWidth, 0);
        window.Add<ColumnLayout>(column =>
        {
            column.FitsChildren = true;
            column.Padding = new(MenuEdge, 40, MenuEdge, 34);
            column.Spacing = 14;
        });
        var view = root.Add<MenuPanel>(menu => menu.GameViewController = screen);
        view.CanvasGroup = root.Add<CanvasGroup>();
        root.Add<Canvas>(static canvas =>
        {
            canvas.OverridesOrder = true;
            canvas.Layer = Layer.Front;
            canvas.Order = GameConstants.MenuDepth;
        });
        root.Add<HitTester>();
        AddEntry(window, "Continue", isMain: true).Bindings.Add((screen, screen.HideMenu));
        view.OptionsButton = AddEntry(window, "Options");
        view.OptionsButton.Bindings.Add((view, view.OptionsClicked));
        view.HelpButton = AddEntry(window, "Help");
        view.HelpButton.Bindings.Add((view, view.HelpClicked));
        view.FeedbackButton = AddEntry(window, "Report a Problem");
        view.FeedbackButton.Bindings.Add((view, view.FeedbackClicked));
        view.ReportingPanel = ReportTemplate.Create(parent);
        view.ReportingPanel.UserReportSubmitting += view.FeedbackDone;
        view.ReportingPanel.UserReportCancelled += view.FeedbackCancelled;
        view.QuitButton = AddEntry(window, "Quit to Menu");
        view.QuitButton.Bindings.Add((view, view.QuitClicked));
        view.SavedLabel = window.Line("Your game is saved.", 0, 0, MenuWidth - 2 * MenuEdge, 26, Palette.SmallestRules, Weight.Regular, Palette.Mist);
        return view;
    }

    private static Button AddEntry(Node window, string text, bool isMain = false) =>
        window.Button(text, 0, 0, MenuWidth - 2 * MenuEdge, EntryHeight, isMain, size: 22);

    private static LocationView AddCards(Node window)
    {
        const float names = 50;
        float width = InspectorWidth - 2 * Edge, height = InspectorHeight - CardTop - 20;
        var view = window.Box("Cards", Edge, CardTop, width, height);
        view.Add<Mask>();
        view.Add<Image>(image => image.Color = Color.Clear);
        var cards = view.Box("Content", 0, 0, width, height);
        cards.Rect!.Pivot = new(0, 1);
        cards.Rect.Place(0, 0, width, height);
        cards.Add<GridLayout>(grid =>
        {
            grid.Cell = new(100);
            grid.Spacing = CardSpacing;
            grid.Columns = CardsInLine;
            grid.FitsChildren = true;
            grid.Padding = new(32, 24, 0, names);
        });
        view.Add<ScrollView>(scroll => (scroll.Content, scroll.VerticalKnob) = (cards.Rect, window.ScrollBar(InspectorWidth - 28, CardTop, height)));
        return view.Add<LocationView>(location =>
        {
            location.CardParent = cards;
            location.ShowAllCards = true;
            location.CardScale = CardScale;
            location.CardViewType = CardViewFactory.CardViewType.SmallCardFront;
        });
    }

    /// <summary>The back key and a click on the dark ground close it.</summary>
    private static (Node Root, Node Window) AddWindow(Node parent, string name, float width, float height)
    {
        var root = parent.Cover(name);
        root.Add<Image>(image => image.Color = Palette.Dimmer);
        root.Add<SoftSwitch>();
        root.Add<HideOnClick>(hide => (hide.objectToHide, hide.SupportBackButton) = (root, true));
        root.SetActive(false);
        var window = Node.Ui("Window", root);
        window.Rect!.SizeDelta = new(width, height);
        var ground = window.Show(Assets.Sprite("frames/popup"));
        (ground.HangsOut, ground.CatchesPointer) = (true, true);

        // Clicks end here.
        window.Add<Button>();
        return (root, window);
    }
}
