/*
 * Assembles the node tree of the game screen and hands each finished part to the
 * GameViewController, through which the parts later reach one another. Create makes the nodes for
 * world, screen and front, then calls Build, which adds rules, panels and windows in layers. Later
 * steps read with "!" what earlier ones have stored on the screen, so the order of calls is a
 * precondition as well as the order of drawing. No game is touched here: DisplayGame fills the
 * panels afterwards.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Puts the game screen together.</summary>
public static class GameScreenTemplate
{
    /// <summary>Once for each stage.</summary>
    public static void Register() => Scenes.Register(AppScreens.GameView, static scene => Create(scene));

    /// <summary>A scene of its own may add whoever plays on the screen.</summary>
    public static GameViewController Create(Scene scene)
    {
        // Kept apart from the screen's node because islands are created under it and replaced with
        // each displayed game, while the panels stay.
        var world = scene.Add("World");
        var root = scene.Add("Game Screen");
        root.Add<Canvas>();
        root.Add<HitTester>();
        var screen = root.Add<GameViewController>();
        screen.World = world;
        screen.IsInverted = GameConstants.InvertInterface;
        // Has to be set before Build, which hangs the top dimmer here and falls back to the
        // screen's own node when there is no front.
        screen.Front = scene.Add("Front");
        screen.Front.Add<Canvas>();
        screen.Front.Add<HitTester>();
        Build(screen);
        TutorialTemplate.Create(screen.Front, screen);
        return screen;
    }

    /// <summary>Everything but the island. It shows a game as soon as it is configured for one.</summary>
    internal static void Build(GameViewController screen)
    {
        screen.RootCanvasGroup = screen.Node.Add<CanvasGroup>();
        // First, because the decisions and the ending look up their views in the factories made
        // here.
        AddRules(new Node("Rules", screen.Node), screen);
        screen.TopDimmingPanel = AddDimmer(screen.Front ?? screen.Node, "Top Dimmer");
        var panels = screen.Panels = screen.Node.Cover("Panels");
        AddSpirits(panels, screen);
        // Before the three steps that follow: each of them reads HUDView.
        AddStrip(panels, screen);
        AddDecisions(panels, screen);
        AddReading(panels, screen);
        AddWindows(panels, screen);

        // Only now do the strip, hint, banner and revealed cards exist, all of which Invert
        // dereferences.
        if (screen.IsInverted)
            Invert(screen);

        if (DebugHelper.AllowsCheats)
            screen.DebugPanel = screen.MenuPanel!.DebugPanel = DebugPanelTemplate.Create(screen.MenuPanel.Node, screen);

        // Added last to lie over the panels. The image shows nothing but gives the pointer
        // something to hit. CloseGame switches the node on and StartGame switches it off, so no
        // click reaches a half-built game.
        screen.Blocker = screen.Node.Cover("Blocker");
        screen.Blocker.Add<Image>(image => image.Color = Color.Clear);
        screen.Blocker.SetActive(false);
    }

    /// <summary>Everything that isn't in the middle changes sides. The panels of the spirits are made for theirs.</summary>
    private static void Invert(GameViewController screen)
    {
        // Flips the sign, so a second call would turn it back: Invert may run just once for a
        // screen.
        screen.FocusAnimationOffset = -screen.FocusAnimationOffset;
        screen.HUDView!.InvertInterface(true);
        screen.StatePanel!.IsInverted = true;
        HintTemplate.Invert(screen.HintPanel!);

        foreach (var part in screen.ActivationViewFactory!.Find<ContinueActivationView>().ConfirmEndPanel!.Children)
            part.Rect!.Mirror();

        RevealTemplate.Invert(screen.RevealedCardsArea!);
    }

    /// <summary>On a node that is never hidden: hiding ends routines.</summary>
    private static void AddRules(Node node, GameViewController screen)
    {
        screen.IntentManager = node.Add<IntentManager>(manager => manager.GameViewController = screen);
        screen.TutorialManager = node.Add<TutorialManager>(manager => manager.GameViewController = screen);
        screen.MusicSwitchPoints = node.Add<MusicSwitchPoints>();
        screen.ActivationViewFactory = node.Add<ActivationViewFactory>();
        // Strip and panels don't exist yet at this point. Views that need a dimmer or a panel
        // therefore get it later, in AddDecisions and AddReading.
        screen.ActivationViewFactory.Build(screen);
        screen.GameActionViewFactory = node.Add<GameActionViewFactory>();
        screen.GameActionViewFactory.Build(screen);
    }

    /// <summary>
    /// A panel has to exist before any game does: DisplayGame reads FocusSpiritView without a null
    /// check in its first lines.
    /// </summary>
    private static void AddSpirits(Node panels, GameViewController screen)
    {
        screen.SpiritViewParent = panels.Cover("Spirits");
        screen.CreateFocusPanel(spirits: 1);
    }

    private static void AddStrip(Node panels, GameViewController screen)
    {
        var strip = screen.HUDView = HudTemplate.Create(panels);
        strip.UndoButton!.Bindings.Add((screen, screen.Undo));
        // There is nothing to take back before a game runs. UpdateUndoButton is called again from
        // OnStarted and around each view of an action.
        strip.UndoButton.Interactable = false;
        strip.MenuButton!.Bindings.Add((screen, screen.ShowMenu));
    }

    /// <summary>Hints and the buttons of prompts lie above what is dimmed for a decision.</summary>
    private static void AddDecisions(Node panels, GameViewController screen)
    {
        var views = screen.ActivationViewFactory!;
        views.Find<ChooseElementsActivationView>().DimmingPanel = AddDimmer(panels, "Elements Dimmer");
        views.Find<SelectEffectActivationView>().DimmingPanel = AddDimmer(panels, "Effects Dimmer");
        views.Find<SelectEffectActivationView>().EffectsPanel = EffectsPanel.Create(panels);
        views.Find<UsePowerActivationView>().AimedPowerPanel = AimedPowerPanel.Create(panels);

        var (hint, buttons) = HintTemplate.Create(panels);
        screen.HintPanel = hint;
        screen.HUDView!.RuleNotices!.HintPanel = hint;
        // CloseGame walks through this list to clear and hide whatever prompt the old game left
        // open.
        screen.ActivationButtons = [.. PromptButtonTemplate.Create(buttons, views)];
        ConfirmEndTemplate.Create(panels, views.Find<ContinueActivationView>());
    }

    /// <summary>What appears for a moment, one above the other.</summary>
    private static void AddReading(Node panels, GameViewController screen)
    {
        screen.RevealedCardsArea = RevealTemplate.Create(panels, screen);
        screen.DimmingPanel = AddDimmer(panels, "Dimmer");

        // The island stays in sight behind a banner.
        var clear = AddDimmer(panels, "Banner Dimmer");
        clear.ShowingColor = Color.Clear;
        // Both dimmers share the screen's own check.
        screen.DimmingPanel.IsCovered = clear.IsCovered = screen.IsCovered;
        // The undo button gets a canvas of its own, handed to the banner so that it can be raised
        // over it; the menu button follows below.
        screen.StatePanel = BannerTemplate.CreateBanner(panels, clear, AddFront(screen.HUDView!.UndoButton!.Node));
        // Evaluated whenever the hint asks, not once here. One open part is enough: with no banner
        // and a closed inspector, open revealed cards still give true, while a missing card area
        // counts as closed.
        screen.HintPanel!.IsCovered = () => screen.StatePanel.IsShown || screen.HUDView.IsInspectorOpen || screen.RevealedCardsArea is { IsOpen: true };
        screen.StatePanel.MenuButtonCanvas = AddFront(screen.HUDView.MenuButton!.Node);
        screen.StatePanel.Changed += screen.UpdateUndoButton;

        // Clicks on a large card go on to the dimmer and end its reading.
        screen.TemporaryFullCardPanel = AddHidden<TemporaryFullCardPanel>(panels, "Temporary Card");
        screen.TemporaryFullCardPanel.Node.Add<CanvasGroup>(group => group.BlocksPointer = false);
        (screen.HUDView.TemporaryFullCardPanel, screen.HUDView.DimmingPanel) = (screen.TemporaryFullCardPanel, screen.DimmingPanel);

        // This RootCanvasGroup sits on the panels, not on the screen's node as the one in Build
        // does. The fade hangs beside the panels, so fading their group leaves it visible.
        var ending = screen.GameActionViewFactory!.Find<GameOverActionView>();
        (ending.RootCanvasGroup, ending.FadePanel) = (panels.Add<CanvasGroup>(), AddDimmer(screen.Node, "Last Fade"));
        BannerTemplate.AddMessage(panels, screen.GameActionViewFactory!.Find<MessageActionView>());
    }

    private static void AddWindows(Node panels, GameViewController screen)
    {
        InspectorTemplates.Create(panels, screen.HUDView!);
        screen.InspectorPanel = WindowTemplates.CreateInspector(panels, screen);

        // Four views share the one inspector: both decks and the discard pile of each.
        foreach (var deck in new[] { screen.HUDView!.MinorPowerDeckView!, screen.HUDView.MajorPowerDeckView! })
            deck.InspectorPanel = deck.DiscardView!.InspectorPanel = screen.InspectorPanel;

        screen.FullCardPanel = WindowTemplates.CreateFullCardPanel(panels, screen);
        screen.MenuPanel = WindowTemplates.CreateMenu(panels, screen);
        screen.HUDView!.Connect(screen);
        // StartGame passes this list to each new island, so a new window that should block the
        // island belongs in it. It can only be filled once all of these panels exist.
        screen.BlockingPanels =
            [screen.InspectorPanel, screen.FullCardPanel, screen.MenuPanel, screen.HUDView.FearInspectorPanel!, screen.HUDView.InvaderInspectorPanel!];
    }

    /// <summary>A click ends it where that is allowed.</summary>
    private static DimmingPanel AddDimmer(Node parent, string name)
    {
        var node = parent.Cover(name);
        var panel = node.Add<DimmingPanel>();
        panel.DimmingImage = node.Show(null);
        panel.HideButton = node.Add<Button>(button => button.Bindings.Add((panel, panel.ClickedByHand)));
        // Starts switched off, since an active dimmer would cover its parent and take the clicks.
        node.SetActive(false);
        return panel;
    }

    /// <summary>For a part that may be lifted above everything else, and works there.</summary>
    private static Canvas AddFront(Node node)
    {
        node.Add<HitTester>();
        return node.Add<Canvas>(canvas => canvas.Order = BaseView.FrontSorting);
    }

    /// <summary>
    /// The node is switched off before the component is added, so the caller gets a part that stays
    /// unseen until something activates its node.
    /// </summary>
    private static T AddHidden<T>(Node parent, string name)
        where T : Component, new()
    {
        var node = parent.Cover(name);
        node.SetActive(false);
        return node.Add<T>();
    }
}
