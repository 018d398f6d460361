/*
 * Builds the node trees for the land inspector, the full card and the game menu. Each public
 * method makes a dimming ground over the parent, puts the view component on it, wires the buttons
 * and returns the view. Grounds start inactive, so a tree exists from the start but is seen only
 * once something activates it. AddWindow adds a framed panel on top of the ground, which the full
 * card does without.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The windows that the player opens over the running game. They are hidden at first.</summary>
internal static class WindowTemplates
{
    private const float InspectorWidth = 1400, InspectorHeight = 640;
    private const float MenuWidth = 420, MenuHeight = 260;

    public static LocationInspectorView CreateInspector(Node parent, GameViewController screen)
    {
        // The view goes on the root and the visible parts go into the window, so hiding the root
        // hides both.
        var (root, window) = AddWindow(parent, "Inspector", InspectorWidth, InspectorHeight);
        var view = root.Add<LocationInspectorView>(inspector => inspector.GameViewController = screen);
        view.TitleLabel = window.Line("", 30, 16, 900, 44, 28, Weight.SemiBold, Palette.Bone, align: 0);
        view.SubtitleLabel = window.Line("", 30, 58, 900, 28, Palette.Rules, Weight.Medium, Palette.Mist, align: 0);
        // The margin is 30 on either side and below: 30 + 1340 = 1370 of 1400, and 110 + 500 = 610
        // of 640.
        var cards = window.Box("Cards", 30, 110, InspectorWidth - 60, InspectorHeight - 140);
        cards.Add<GridLayout>(grid => grid.Spacing = 24);
        view.LocationView = cards.Add<LocationView>(l => (l.CardParent, l.ShowAllCards, l.CardViewType) = (cards, true, CardViewFactory.CardViewType.SmallCardFront));
        window.Button("Close", InspectorWidth - 170, 20, 140, 50).Bindings.Add((view, view.Close));
        return view;
    }

    public static FullCardPanel CreateFullCardPanel(Node parent, GameViewController screen)
    {
        var root = AddGround(parent, "Full Card");
        var view = root.Add<FullCardPanel>(panel => panel.GameViewController = screen);
        // The button is the ground itself, so a click on it closes the card without a button of
        // its own.
        root.Add<Button>(button => button.Bindings.Add((view, view.Close)));
        return view;
    }

    public static MenuPanel CreateMenu(Node parent, GameViewController screen)
    {
        var (root, window) = AddWindow(parent, "Menu", MenuWidth, MenuHeight);
        var view = root.Add<MenuPanel>(menu => menu.GameViewController = screen);
        view.CanvasGroup = root.Add<CanvasGroup>();
        // This one calls the screen, while Quit goes through the panel.
        window.Button("Back to the Game", 60, 50, MenuWidth - 120, 60, isMain: true).Bindings.Add((screen, screen.HideMenu));
        window.Button("Quit", 60, 140, MenuWidth - 120, 60).Bindings.Add((view, view.QuitClicked));
        return view;
    }

    private static (Node Root, Node Window) AddWindow(Node parent, string name, float width, float height)
    {
        var root = AddGround(parent, name);
        var window = Node.Ui("Window", root);
        window.Rect!.SizeDelta = new(width, height);
        window.Show(Assets.Sprite("frames/panel-deep")).CatchesPointer = true;
        return (root, window);
    }

    /// <summary>Nothing below can be clicked.</summary>
    private static Node AddGround(Node parent, string name)
    {
        var root = parent.Cover(name);
        root.Add<Image>(image => image.Color = Palette.Dimmer);
        root.SetActive(false);
        return root;
    }
}
