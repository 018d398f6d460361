using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// Before and after each action the rules ask whether there is something to see, and wait until it has been seen.
public partial class GameViewController
{
    private readonly List<GameAction> _processingGameActions = [];

    /// <summary>Steps before an action that run now.</summary>
    private int _openings;

    /// <summary>The rules wait for a view. No undo and no change of the focus comes in between.</summary>
    public bool IsShowingEvent => _openings > 0 || _processingGameActions.Count > 0;

    // The marks on the island follow every action, with a view or without.
    private bool ShouldHandleWillPerformAction(GameAction action) => true;

    private bool ShouldHandleDidPerformAction(GameAction action) => true;

    private Routine HandleWillPerformAction(GameAction action)
    {
        Log.Debug($"HandleWillPerformAction start: {action} (Source: {action.SourceController}) (SourceActivation: {action.SourceActivation})");

        while (ShouldBlockGameAction(action) || IsChangingFocus)
            yield return null;

        MarkBefore(action);
        NameRules(action);

        if (GameActionViewFactory!.GetViewForAction(action) is not { ImplementsWillPerformAction: true } view)
            yield break;

        _openings++;
        UpdateUndoButton();

        // Not waited for by its handle: a view that fails is reported, and the game goes on.
        for (var step = IntentManager!.Start(view.WillPerformAction(action)); !step.IsDone;)
            yield return null;

        _openings--;
        UpdateUndoButton();
    }

    private Routine HandleDidPerformAction(GameAction action)
    {
        LogRecorder.WriteFriendlyLogFileOutput($"DidPerformAction: {action}");

        while (IsChangingFocus)
            yield return null;

        NameIdlePower(action);
        MarkDuring(action);
        NameRules(action);

        if (GameActionViewFactory!.GetViewForAction(action) is { ImplementsDidPerformAction: true } view)
        {
            _processingGameActions.Add(action);
            UpdateUndoButton();

            for (var step = IntentManager!.Start(view.DidPerformAction(action)); !step.IsDone;)
                yield return null;

            _processingGameActions.Remove(action);
            UpdateUndoButton();
        }

        MarkAfter(action);
        UpdateStatusEffects();
        HUDView?.UpdateLosses();

        if ((IsTutorialEnabled || ArePostTutorialHintsEnabled) && FollowTutorial(action))
            yield return null;
    }

    /// <summary>What the tutorial no longer holds back is presented. True when the game should wait one frame.</summary>
    private bool FollowTutorial(GameAction action)
    {
        bool shouldWait = TutorialManager!.HandleDidPerformGameAction(action);

        if (!IsTutorialEnabled)
            return false;

        ReleaseActivations();

        // When the tour is over, each of her own decisions can be taken back.
        GameController?.AllowIntraStateSaving = TutorialManager.IsDecidingFreely;

        if (TutorialManager.IsGuidedPortionComplete)
            LeaveAlone();

        return shouldWait;
    }
}
