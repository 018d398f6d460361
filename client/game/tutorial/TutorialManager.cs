using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Leads a beginner through the first game. Not there yet: it holds nothing back and says nothing.</summary>
public class TutorialManager : Component, ITutorialSwitch
{
    public TutorialPanel? TutorialPanel;

    public bool IsTutorialEnabled { get; private set; }
    public bool IsGuidedPortionComplete => true;
    public bool ArePostTutorialHintsEnabled { get; private set; }
    public bool ArePostTutorialHintsWanted => TypedPreferences.GetBool(GameConstants.EnablePostTutorialHintsKey);

    public static void MarkInterfaceUsed(string identifier)
    {
    }

    public void EnableTutorial(bool isEnabled) => IsTutorialEnabled = isEnabled;

    public void EnablePostTutorialHints(bool isEnabled) => ArePostTutorialHintsEnabled = isEnabled;

    public void ApplyPregameChanges(Game game)
    {
    }

    public Routine RunPregameSequence(GameController gc)
    {
        yield break;
    }

    public bool RunState(StateController stateController) => false;

    public void CheckGuidedComplete(Game game)
    {
    }

    public void HandleActivation(Activation activation)
    {
    }

    public bool ShouldPreventActivation(Activation activation) => false;

    public void HandlePreventedActivation(Activation activation)
    {
    }

    public void HandleDidProcessActivation(Activation activation, ActivationView view)
    {
    }

    /// <summary>True when the game should wait one frame.</summary>
    public bool HandleDidPerformGameAction(GameAction action) => false;

    public string? GetRestrictedChoice(Activation activation) => null;

    public IReadOnlyList<string>? GetRestrictedChoiceList(Activation activation) => null;

    public string? GetRestrictedDestination(Activation activation) => null;
}
