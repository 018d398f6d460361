using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>
/// Leads a beginner through the first turns, moment after moment of the script, and shows hints in later games. It never changes the game:
/// it says what to do, holds prompts back and narrows choices.
/// </summary>
public partial class TutorialManager : Component, IStep, ITutorialSwitch
{
    /// <summary>The script, among the assets.</summary>
    public const string ScriptAddress = "texts/tutorial";

    // Set by the builder.
    public GameViewController GameViewController = null!;
    public TutorialPanel? TutorialPanel;

    /// <summary>None: the one among the assets.</summary>
    public string? TutorialData;

    private TutorialDataModel? _dataModel;
    private TutorialMoment? _activeMoment;

    /// <summary>The moment whose rules the prompts on the screen follow, and whether they waited for the player to read.</summary>
    private (TutorialMoment? Moment, bool IsBeingRead) _followed;

    /// <summary>The one that was switched last: parts of the screen report their use to it.</summary>
    public static TutorialManager? Instance { get; private set; }

    public bool IsTutorialEnabled { get; private set; }

    /// <summary>From here on the player decides everything by herself, although the game is still the tutorial.</summary>
    public bool IsGuidedPortionComplete { get; private set; }

    /// <summary>Choices may be narrowed.</summary>
    public bool IsGuiding => IsTutorialEnabled && !IsGuidedPortionComplete;

    /// <summary>At the moment there is nothing that the player has to do.</summary>
    public bool IsDecidingFreely => !IsGuiding || _dataModel?.GetTutorialState(GameViewController.StateController, allowPregame: true) is not { AsksForSomething: true };

    public bool ArePostTutorialHintsEnabled { get; private set; }
    public bool ArePostTutorialHintsWanted => TypedPreferences.GetBool(GameConstants.EnablePostTutorialHintsKey);

    internal TutorialMoment? ActiveMoment => _activeMoment;
    internal IEnumerable<TutorialPopup> Hints => _dataModel?.Hints ?? [];

    public void EnableTutorial(bool isEnabled)
    {
        IsTutorialEnabled = isEnabled;
        _interfaceUsage.Clear();
        UpdateMode(isEnabled);
    }

    public void EnablePostTutorialHints(bool isEnabled)
    {
        ArePostTutorialHintsEnabled = isEnabled;
        UpdateMode(isEnabled);
    }

    /// <summary>The player has had enough of it: the game goes on as if it had never been there.</summary>
    public void StopTutorial()
    {
        AnalyticsHelper.LogTutorialSkip();
        _activeMoment = null;
        TutorialPanel?.ClearPopups();
        EnableTutorial(false);
        GameViewController.HandleTutorialStopped();
    }

    /// <summary>A state begins, or a saved game goes on in the middle of one.</summary>
    /// <returns>Whether another moment runs now.</returns>
    public bool RunState(StateController stateController)
    {
        Log.Debug($"TutorialManager.RunState: {stateController}");

        // After an undo the lessons don't come back.
        if (IsGuidedPortionComplete)
            return false;

        if (_dataModel?.GetTutorialState(stateController, allowPregame: true) is not { } state)
        {
            TutorialPanel?.ClearPopups();
            return false;
        }

        Log.Debug("Found tutorial state: " + state.StateType);
        AnalyticsHelper.LogTutorialStep(state.Index);
        var moment = state.GetApplicableMoment(stateController.GameController, useInitial: true);

        if (moment == _activeMoment)
            return false;

        _activeMoment = moment;
        TutorialPanel?.ClearPopups();

        if (moment != null)
            RunMoment(moment);
        else
            TutorialPanel?.ShowDebugMoment("No active moment");

        return true;
    }

    /// <summary>The narrator holds the game as soon as the state has begun, so nothing else needs to.</summary>
    public bool WillHold(StateController state) =>
        IsGuiding && _dataModel?.GetTutorialState(state, allowPregame: false)?.GetApplicableMoment(state.GameController, useInitial: true) is { IsBeingRead: true };

    /// <summary>A game that is older than the script needs no guidance.</summary>
    public void CheckGuidedComplete(Game game)
    {
        if (_dataModel != null && game.TurnIndex >= _dataModel.NumberOfTurns)
            LeaveAlone();
    }

    /// <summary>Before any of the prompts that are offered together is presented.</summary>
    public void HandleActivation(Activation activation)
    {
        if (activation is not StartOfGameActivation)
            EndMomentIfDue(activation.GameController);
    }

    /// <summary>Nothing is asked while something has still to be read: there is one thing to do at a time.</summary>
    public bool ShouldPreventActivation(Activation activation)
    {
        bool isPrevented = activation is not StartOfGameActivation && _activeMoment is { } moment && (moment.IsBeingRead || moment.ShouldPreventActivation(activation));
        Log.Debug($"ShouldPreventActivation: {activation.Identifier} = {isPrevented}");
        return isPrevented;
    }

    public void HandlePreventedActivation(Activation activation) => HandleActivation(activation);

    /// <summary>The prompt is on the screen, or can be used again or no longer.</summary>
    public void HandleDidProcessActivation(Activation activation, ActivationView view)
    {
        if (activation is StartOfGameActivation)
            return;

        EndMomentIfDue(activation.GameController);
        bool isLit = activation.CanBeUsedByView && _activeMoment is { } moment && moment.ShouldHighlightActivation(activation) && !moment.ShouldPreventActivation(activation);
        view.ShowTutorialEffect(activation, isLit);

        if (_activeMoment == null && activation.CanBeUsedByView)
            ShowHint(activation);
    }

    /// <summary>True when the game should wait one frame.</summary>
    public bool HandleDidPerformGameAction(GameAction action)
    {
        if (IsGuiding && action is ChangeStateAction { ToStateController: { } state })
            return RunState(state);

        if (_activeMoment != null)
            return EndMomentIfDue(action.GameController);

        ShowHint(action);
        return false;
    }

    public string? GetRestrictedChoice(Activation activation) => _activeMoment?.GetRestrictedChoice(activation);

    public IReadOnlyList<string>? GetRestrictedChoiceList(Activation activation) => _activeMoment?.GetRestrictedChoiceList(activation);

    public string? GetRestrictedDestination(Activation activation) => _activeMoment?.GetRestrictedDestination(activation);

    /// <summary>Something has still to be read, or to be looked at: the game would run away from it.</summary>
    public bool ShouldBlockNextState(GameController gc) =>
        _activeMoment is { } moment
        && (moment.EndCondition is { UsedInterface.Length: > 0 } || moment.IsBeingRead);

    /// <summary>
    /// Prompts that another moment holds back, lights or narrows follow it from the next frame on. So it doesn't matter what ended the moment
    /// before, and the screen never waits for an action that can't come.
    /// </summary>
    void IStep.Step()
    {
        var now = (_activeMoment, _activeMoment?.IsBeingRead == true);

        if (_followed != now)
            Follow(_followed.Moment, now);
    }

    /// <summary>A method of its own, so that no frame in which nothing happens leaves garbage.</summary>
    private void Follow(TutorialMoment? old, (TutorialMoment? Moment, bool IsBeingRead) now)
    {
        _followed = now;
        GameViewController.FollowTutorial(activation => old?.IsRestricting(activation) == true || now.Moment?.IsRestricting(activation) == true);
    }

    /// <summary>It would keep its whole game.</summary>
    protected override void OnDestroyed()
    {
        if (Instance == this)
            Instance = null;
    }

    /// <summary>The panel stands there as long as it may have something to say.</summary>
    private void UpdateMode(bool isSwitchedOn)
    {
        if (isSwitchedOn && _dataModel == null && (TutorialData ?? Assets.Text(ScriptAddress)) is { } script)
            _dataModel = new(script);

        Instance = this;
        TutorialPanel?.Node.SetActive(IsTutorialEnabled || ArePostTutorialHintsEnabled);
    }

    private void RunMoment(TutorialMoment moment)
    {
        Log.Debug("Starting moment " + moment.Name);
        TutorialPanel?.ShowDebugMoment(moment.Name);

        foreach (var popup in moment.GetPopups(all: false).ToList())
        {
            TutorialPanel?.EnqueuePopup(popup);

            if (popup.IsLastGuided)
                CompleteGuidedPortion();
        }

        if (moment.EndCondition is { UsedInterface: { Length: > 0 } element })
            MarkInterfaceRequired(element);
    }

    private void CompleteGuidedPortion()
    {
        LeaveAlone();
        AnalyticsHelper.LogTutorialComplete();
        SocialHelper.AwardAchievement(DIZivuvaDedere.Achievement_FinishTutorial);

        // Later games begin with hints.
        TypedPreferences.SetBool(GameConstants.EnablePostTutorialHintsKey, true);
    }

    private void LeaveAlone()
    {
        IsGuidedPortionComplete = true;
        ArePostTutorialHintsEnabled = true;
        _activeMoment = null;
        TutorialPanel?.ShowDebugMoment("Guided Complete!");
    }

    private bool EndMomentIfDue(GameController? gc)
    {
        if (_activeMoment?.ShouldEnd(gc) != true)
            return gc != null && GoBackIfDue(gc);

        EndActiveMoment(gc);
        return true;
    }

    /// <summary>The player has taken back what led to the moment: the one before speaks again.</summary>
    private bool GoBackIfDue(GameController gc)
    {
        if (_activeMoment is not { } undone || undone.CanGoOn(gc) || undone.TutorialState.FindBefore(undone) is not { } before)
            return false;

        Log.Debug("Going back to moment " + before.Name);
        TutorialPanel?.ClearPopups();
        undone.Reset();
        before.Reset();
        _activeMoment = before;
        RunMoment(before);
        return true;
    }

    /// <summary>The next one of the same state begins.</summary>
    private void EndActiveMoment(GameController? gc)
    {
        if (_activeMoment is not { } ended)
            return;

        Log.Debug("Finishing active moment " + ended.Name);
        TutorialPanel?.ClearPopups();
        ended.Finished = true;
        _activeMoment = ended.TutorialState.GetApplicableMoment(gc, useInitial: false);

        if (_activeMoment != null)
            RunMoment(_activeMoment);
        else
            Log.Debug("No more applicable moments in state");
    }
}
