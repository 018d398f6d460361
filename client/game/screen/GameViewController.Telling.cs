using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// How the marks on the island learn of the steps of the game, and the clock of what the player does.
public partial class GameViewController
{
    /// <summary>The map flies to the pieces of a question. It is put when they stand still: a click on what moves would miss.</summary>
    internal bool IsComingNear { get; set; }

    /// <summary>The player watches: he neither reads nor decides, drags nothing and has no window open.</summary>
    internal bool IsTelling =>
        _canRunGame
        && GameController is { IsGameOver: false }
        && !IsChangingFocus
        && !IsReading
        && BaseView.DraggingView == null
        && (IsShowingEvent || IsComingNear || !HasOpenQuestion())
        && !IsWindowOpen;

    /// <summary>Something dark or a window lies over the strip and what stands beside it.</summary>
    internal bool IsStripHidden => IsWindowOpen || DimmingPanel is { Node.IsActive: true };

    /// <summary>A banner, a message or a large card.</summary>
    private bool IsReading =>
        HUDView is { ExploreSlotView.IsPresentingCard: true } ||
        StatePanel is { Node.IsActive: true } || DimmingPanel is { Node.IsActive: true } || TemporaryFullCardPanel is { Node.IsActive: true };

    /// <summary>Asked in every frame.</summary>
    private bool IsWindowOpen
    {
        get
        {
            bool isOpen = Scenes.Count > 1;

            for (int i = 0; i < BlockingPanels.Length; i++)
                isOpen |= BlockingPanels[i].IsOpen;

            return isOpen;
        }
    }

    /// <summary>Before its banner comes: the lands of a step are lit while the player reads.</summary>
    private void MarkBefore(GameAction action)
    {
        Marks?.HoldPlaces();

        if (action is ChangeStateAction { ToStateController: { } next })
            AnnounceStep(next);
    }

    private void MarkDuring(GameAction action)
    {
        // A rule may have sent the game elsewhere meanwhile.
        if (action is not ChangeStateAction { ToStateController: { } state })
            return;

        AnnounceStep(state);

        // A state without a banner is no new step for the player: he still looks at what was before.
        if (StatePanel.IsAnnounced(state) || state.IsInvadersStartingActions)
            Marks?.BeginStep();
    }

    private void MarkAfter(GameAction action)
    {
        if (action is FlipCardAction { CardBeingFlipped: InvaderCardController })
            Marks?.ShowLandsOfStep();
        else if (action is FlipCardAction { CardBeingFlipped: BlightCardController })
            Marks?.ShowBlight();
    }

    private void AnnounceStep(StateController state)
    {
        var slot = state.StateType switch
        {
            StateType.Ravage => HUDView?.RavageSlotView,
            StateType.Build => HUDView?.BuildSlotView,
            StateType.Explore => HUDView?.ExploreSlotView,
            StateType.HighImmigration => HUDView?.HighImmigrationSlotView,
            _ => null,
        };
        Marks?.AnnounceStep(state, slot?.Node);
    }
}
