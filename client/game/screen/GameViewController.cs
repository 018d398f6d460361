using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The game screen: it leads the running game and knows which view shows what.</summary>
public partial class GameViewController : Component, IStep
{
    /// <summary>The spirits lie at the lower edge and the strip at the upper one. The option for it counts when the screen is built.</summary>
    public bool IsInverted;

    // Set by the builder.
    public Node? World;

    /// <summary>What must be seen and used also while the rest of the screen is hidden. None for a copy of the screen.</summary>
    public Node? Front;
    public CanvasGroup? RootCanvasGroup;

    /// <summary>Catches the pointer while another game is being brought onto the screen.</summary>
    public Node? Blocker;
    public DimmingPanel? TopDimmingPanel;
    public MenuPanel? MenuPanel;
    public DebugPanel? DebugPanel;
    public MusicSwitchPoints? MusicSwitchPoints;
    public TutorialManager? TutorialManager;

    /// <summary>The strip, the panels of the spirits, hints and windows.</summary>
    public Node? Panels;
    public Node? SpiritViewParent;
    public HUDView? HUDView;
    public HintPanel? HintPanel;

    /// <summary>Behind what is read. Decisions have their own.</summary>
    public DimmingPanel? DimmingPanel;

    /// <summary>Of all kinds of decisions.</summary>
    public PromptButton[] ActivationButtons = [];
    public StatePanel? StatePanel;
    public RevealAreaView? RevealedCardsArea;
    public LocationInspectorView? InspectorPanel;
    public FullCardPanel? FullCardPanel;
    public TemporaryFullCardPanel? TemporaryFullCardPanel;
    public SpiritView? FocusSpiritView;
    public IntentManager? IntentManager;
    public ActivationViewFactory? ActivationViewFactory;
    public GameActionViewFactory? GameActionViewFactory;

    /// <summary>Panels that hold the game back while they are shown.</summary>
    public BlockingPanel[] BlockingPanels = [];

    /// <summary>Off for a game that is only watched: it must not take the place of the player's own.</summary>
    public bool SavesGame = true;

    // Made anew with each game that is shown.
    public GameController? GameController { get; protected set; }
    public IslandView? IslandView { get; protected set; }
    public Pace? Pace { get; private set; }
    public EventMarks? Marks { get; private set; }
    public StateController? StateController => GameController?.StateController;

    /// <summary>Whether the running game is the tutorial.</summary>
    public bool IsTutorialEnabled => TutorialManager?.IsTutorialEnabled == true;

    /// <summary>The player is led through the game. Later in the tutorial she decides by herself.</summary>
    public bool IsGuided => TutorialManager?.IsGuiding == true;
    public bool ArePostTutorialHintsEnabled => TutorialManager?.ArePostTutorialHintsEnabled == true;

    /// <summary>The menu says whether the player can leave without a loss.</summary>
    public void ShowMenu()
    {
        _savePolicy?.SaveAgain();
        MenuPanel?.Node.SetActive(true);
    }

    public void HideMenu() => MenuPanel?.Node.SetActive(false);
}
