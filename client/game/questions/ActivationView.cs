using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Presents the prompts of one kind: it arms the views with which the player can answer, and says what to do.</summary>
public abstract partial class ActivationView : Component
{
    // Set by the builder. Not every kind of decision has them.
    public DimmingPanel? DimmingPanel;
    public PromptButton? SkipButton;

    public GameViewController GameViewController { get; set; } = null!;
    public IslandView? IslandView => GameViewController.IslandView;
    public HUDView? HUDView => GameViewController.HUDView;

    /// <summary>The kind of prompts that it presents.</summary>
    public abstract Type ActivationType { get; }

    /// <summary>Every prompt that is presented now, and whether the queue proceeds with it.</summary>
    protected OrderedDictionary<Activation, bool> ActivationAllowProceed { get; } = [];

    public void Activate(Activation activation, bool allowProceed)
    {
        ActivationAllowProceed[activation] = allowProceed;
        BeginActivation(activation);
        ShowAround(activation);
        ArmActivation(activation);
    }

    /// <summary>None for a prompt that it doesn't present.</summary>
    public bool? IsAllowedToProceed(Activation activation) => ActivationAllowProceed.TryGetValue(activation, out bool allowProceed) ? allowProceed : null;

    /// <summary>False for a prompt that it doesn't present.</summary>
    public bool Deactivate(Activation activation)
    {
        ClearUnhandledActivation(activation);

        if (!ActivationAllowProceed.Remove(activation))
            return false;

        GameViewController.HintPanel?.RemoveHint(activation);
        UpdateDimmingPanel(activation);
        SkipButton?.Release(activation);
        DisarmActivation(activation);
        EndActivation(activation);
        return true;
    }

    /// <summary>The question is put when the map stands still. Otherwise the view waits for that itself.</summary>
    public virtual bool WaitsForMap => true;

    /// <summary>Nobody has decided anything: undo leads to the decision before.</summary>
    public virtual bool IsAnsweredByItself(Activation activation) => false;

    /// <summary>Shows the part of the island of which the question speaks.</summary>
    public virtual void PlaceMap()
    {
    }

    /// <summary>The prompt can be used now, or no longer.</summary>
    public void UpdateDisplay(Activation activation)
    {
        if (!ActivationAllowProceed.ContainsKey(activation))
            return;

        ShowAround(activation);
        RefreshActivation(activation);
    }

    /// <summary>Another spirit has the large panel, or none: what could be clicked may be folded up now.</summary>
    public virtual void FollowFocus()
    {
    }

    public virtual void ShowTutorialEffect(Activation activation, bool show)
    {
    }

    /// <summary>The tutorial's only choice; none when everything may be chosen.</summary>
    public string? GetRestrictedChoice(Activation activation) => FindTutorial()?.GetRestrictedChoice(activation);

    public IReadOnlyList<string>? GetRestrictedChoiceList(Activation activation) => FindTutorial()?.GetRestrictedChoiceList(activation);

    public string? GetRestrictedDestination(Activation activation) => FindTutorial()?.GetRestrictedDestination(activation);

    /// <summary>The answer goes to the queue. Without information it is a skip or a plain yes.</summary>
    protected void IntendActivation(Activation activation, params object?[]? info)
    {
        if (IsAllowedToProceed(activation) is not { } allowProceed)
            return;

        Log.Debug($"IntendActivation: {activation} allowProceed: {allowProceed}");
        GameViewController.TutorialManager?.TutorialPanel?.HandleAnswer();
        GameViewController.IntentManager!.AddIntent(activation, allowProceed, info);
    }

    private protected abstract void BeginActivation(Activation activation);
    private protected abstract void ArmActivation(Activation activation);
    private protected abstract void DisarmActivation(Activation activation);
    private protected abstract void RefreshActivation(Activation activation);
    private protected abstract void EndActivation(Activation activation);

    private TutorialManager? FindTutorial() => GameViewController.IsTutorialEnabled ? GameViewController.TutorialManager : null;
}
