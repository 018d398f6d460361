/*
 * Builds the inspector for cards and the menu as trees of nodes and wires their buttons. AddWindow
 * makes the shell of both: a dark, hidden root that closes on a click, with the framed window on
 * top. CreateInspector fills it with labels and the scrolling grid of AddCards, and gives the view
 * a callback that resizes the window through FindInspectorSize. CreateMenu stacks its entries in a
 * column instead. The grid and the size calculation use the same constants, which is why these
 * have to be changed together.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The windows that the player opens over the running game. They are hidden at first.</summary>
internal static class WindowTemplates
{
    /// <summary>
    /// The inspector's width is meant for a full line of eight cards, and its height is the most
    /// that it may take.
    /// </summary>
    private const float InspectorWidth = 1480, InspectorHeight = 780, Edge = 36;
    /// <summary>
    /// CardStep is the distance from one card to the next: 100 + 74 = 174. Its 100 is the cell size
    /// of the grid in AddCards and has to follow it.
    /// </summary>
    private const float CardScale = 1.2f, CardSpacing = 74, CardTop = 124, CardStep = 100 + CardSpacing;
    /// <summary>
    /// The first two are the padding of the grid and scroll with the cards. BelowCards is the
    /// margin under the scrolling area.
    /// </summary>
    private const float CardAbove = 24, CardBelow = 60, BelowCards = 20;
    private const int CardsInLine = 8, FewestInLine = 5;
    private const float MenuWidth = 440, MenuEdge = 50, EntryHeight = 62;

    public static LocationInspectorView CreateInspector(Node parent, GameViewController screen)
    {
        var (root, window) = AddWindow(parent, "Inspector", InspectorWidth, InspectorHeight);
        root.LiftWindow();
        var view = root.Add<LocationInspectorView>(inspector => inspector.GameViewController = screen);
        view.TitleLabel = window.Line("", Edge, 24, 900, 48, Palette.PanelTitle, Weight.SemiBold, Palette.Bone, align: 0);
        view.SubtitleLabel = window.Line("", Edge, 74, 1000, 30, Palette.Rules, Weight.Regular, Palette.Mist, align: 0);
        view.EmptyLabel = window.Line("There are no cards here.", 0, 0, InspectorWidth, 0, 24, Weight.Light, Palette.Mist);
        view.EmptyLabel.Node.Rect!.Fill();
        view.LocationView = AddCards(window);
        var close = window.Button("Close", 0, 0, 150, 54);
        // Pinned to the window's corner, so that it keeps its place there when FitWindow changes
        // the size.
        close.Node.Rect!.Pin(new(1, 1)).AnchoredPosition = new(-Edge, -30);
        close.Bindings.Add((view, view.Close));
        // Receives the number of cards, so the view needn't know the measures of the layout.
        view.FitWindow = cards => window.Rect!.SizeDelta = FindInspectorSize(cards);
        return view;
    }

    /// <summary>As large as its cards need. More than three lines scroll.</summary>
    private static Vector2 FindInspectorSize(int cards)
    {
        // The division rounds up: 20 cards make (20 + 7) / 8 = 3 lines. No cards still get one
        // line and five columns, which leaves room for the title and the empty label. Fewer than
        // eight columns occur only with a single line.
        int columns = Math.Clamp(cards, FewestInLine, CardsInLine), lines = Math.Max(1, (cards + CardsInLine - 1) / CardsInLine);
        // The last line has no gap after it, hence the subtraction. Three lines need 124 + 24 +
        // 522 - 74 + 60 + 20 = 676; four would need 850 and are held to 780.
        float height = CardTop + CardAbove + lines * CardStep - CardSpacing + CardBelow + BelowCards;
        // Takes off one step for each column that is missing: five columns give 1480 - 3 * 174 =
        // 958.
        return new(InspectorWidth - (CardsInLine - columns) * CardStep, Math.Min(InspectorHeight, height));
    }

    public static FullCardPanel CreateFullCardPanel(Node parent, GameViewController screen) => FullCardTemplate.Create(parent, screen);

    public static MenuPanel CreateMenu(Node parent, GameViewController screen)
    {
        parent.Add<MenuKey>(key => key.GameViewController = screen);
        // The height of 0 is no mistake: the column added next fits itself to its children.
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
        // Goes straight to the screen, while the other entries are handled by the menu's view. The
        // entries are stacked in the order in which they are added.
        AddEntry(window, "Continue", isMain: true).Bindings.Add((screen, screen.HideMenu));
        view.OptionsButton = AddEntry(window, "Options");
        view.OptionsButton.Bindings.Add((view, view.OptionsClicked));
        view.HelpButton = AddEntry(window, "Help");
        view.HelpButton.Bindings.Add((view, view.HelpClicked));
        view.FeedbackButton = AddEntry(window, "Report a Problem");
        view.FeedbackButton.Bindings.Add((view, view.FeedbackClicked));
        // Hangs under the parent instead of the menu's root, so hiding the menu doesn't hide the
        // report with it.
        view.ReportingPanel = ReportTemplate.Create(parent);
        view.ReportingPanel.UserReportSubmitting += view.FeedbackDone;
        view.ReportingPanel.UserReportCancelled += view.FeedbackCancelled;
        view.QuitButton = AddEntry(window, "Quit to Menu");
        view.QuitButton.Bindings.Add((view, view.QuitClicked));
        view.SavedLabel = window.Line("Your game is saved.", 0, 0, MenuWidth - 2 * MenuEdge, 26, Palette.SmallestRules, Weight.Regular, Palette.Mist);
        return view;
    }

    /// <summary>
    /// The position is left at 0, since the column arranges the entries. The width is what its
    /// padding leaves: 440 - 2 * 50 = 340.
    /// </summary>
    private static Button AddEntry(Node window, string text, bool isMain = false) =>
        window.Button(text, 0, 0, MenuWidth - 2 * MenuEdge, EntryHeight, isMain, size: 22);

    private static LocationView AddCards(Node window)
    {
        // The area that shows cards at full window size: 1480 - 72 = 1408 wide and 780 - 124 - 20
        // = 636 high.
        float width = InspectorWidth - 2 * Edge, height = InspectorHeight - CardTop - BelowCards;
        var view = window.Cover("Cards");
        (view.Rect!.SizeDelta, view.Rect.AnchoredPosition) = (new(-2 * Edge, -CardTop - BelowCards), new(0, (BelowCards - CardTop) / 2));
        view.Add<Mask>();
        view.Add<Image>(image => image.Color = Color.Clear);
        var cards = view.Box("Content", 0, 0, width, height);
        cards.Rect!.Pivot = new(0, 1);
        cards.Rect.Place(0, 0, width, height);
        // The grid keeps eight columns even in a narrower window, because that one has fewer than
        // eight cards. A full line takes 32 + 8 * 174 - 74 = 1350 and fits into the 1408.
        cards.Add<GridLayout>(grid =>
        {
            grid.Cell = new(100);
            grid.Spacing = CardSpacing;
            grid.Columns = CardsInLine;
            grid.FitsChildren = true;
            grid.Padding = new(32, CardAbove, 0, CardBelow);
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
        // Hides the root and not just the window, so the dark ground goes with it.
        root.Add<HideOnClick>(hide => (hide.objectToHide, hide.SupportBackButton) = (root, true));
        // Whoever opens the window has to activate this root.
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
