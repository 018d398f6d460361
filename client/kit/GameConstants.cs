using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.View;

/// <summary>Names, numbers, texts and times that the screens share. Each theme has a file of its own.</summary>
public static partial class GameConstants
{
    // Interaction and layout.

    /// <summary>How far the pointer may drift during a click.</summary>
    public const float MouseClickDriftThreshold = 10;

    public const float TooltipShowDelay = 0.5f;
    public const float TooltipHideDelay = 2;
    public const float EffectSourceBounceScale = 1.2f;
    public const float MobileDoubleTapDelay = 0.35f;
    public const float MobileLongPressDelay = 1;
    public const int TooltipDepth = 100;

    /// <summary>Above everything that is lifted for a question. What is lifted in the window itself counts from here.</summary>
    public const int WindowDepth = 10;

    /// <summary>The narrator leads through windows, too: his words lie above them.</summary>
    public const int NarratorDepth = 90;
    public const int FullCardAnimationDepth = 200;

    /// <summary>The menu of the game lies above all that a question has brought to the front, and other screens above the menu.</summary>
    public const int MenuDepth = 300, ScreenDepth = 400;

    public const string SortingLayerFront = "Front";
    public const string SortingLayerBack = "Back";

    // Parts of the names of saved games and logs.
    public const string SaveGameFilenamePrefix = "save-";
    public const string SaveGameSuffix = ".dat";
    public const string ContinueFilename = "ContinueGame";
    public const string UndoFilenamePrefix = "Undo";
    public const string FeedbackFilenamePrefix = "Feedback";
    public const string EndGameFilenamePrefix = "EndGame-";
    public const string LogFilename = "log.txt";
    public const string LogCopyFilename = "log-copy.txt";

    /// <summary>The steps of a turn in the order of play.</summary>
    public static readonly IReadOnlyList<StateType> StateOrdering =
    [
        StateType.PlayerSetup,
        StateType.InvadersStartingAction,
        StateType.SpiritPhase,
        StateType.FastPower,
        StateType.BlightedIsland,
        StateType.Fear,
        StateType.Ravage,
        StateType.Build,
        StateType.Explore,
        StateType.AdvanceInvaderCards,
        StateType.SlowPower,
        StateType.TimePasses,
    ];
}
