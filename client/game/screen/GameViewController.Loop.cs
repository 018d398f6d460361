using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// The heartbeat: in each frame the next state begins, or the next answer takes effect, or the player is waited for.
public partial class GameViewController
{
    /// <summary>Between two steps of the rules there are frames in which nothing happens.</summary>
    private const int FramesOfRest = 3;

    /// <summary>The rules have begun, and nobody has stopped them.</summary>
    private bool _canRunGame;
    private int _quietFrames;

    /// <summary>
    /// Nothing moves and nothing is queued: what the screen says now is final until the player answers.
    /// Whoever plays or tests the screen asks this.
    /// </summary>
    public bool IsWaitingForPlayer => _quietFrames >= FramesOfRest;

    private bool IsQuiet =>
        _canRunGame
        && !IsShowingEvent
        && !IsComingNear
        && !IsChangingFocus
        && !IsAnyPanelMoving()
        && GameController is { IsGameOver: false, IsReadyToEnterNextState: false }
        && IntentManager!.GetNextIntent() == null
        && HasOpenQuestion();

    public virtual void Step()
    {
        _quietFrames = IsQuiet ? _quietFrames + 1 : 0;
        PowerProspects.Step();

        if (!_canRunGame || GameController is not { } rules)
            return;

        if (rules.IsGameOver)
        {
            Log.Debug("Game over!");
            _canRunGame = false;
            UpdateUndoButton();
        }
        else if (IntentManager!.Failure != null)
        {
            // The runner has logged it. The last good save stays.
            _canRunGame = false;
            LeaveAfterError();
        }
        else if (rules.IsReadyToEnterNextState && !ShouldBlockNextState())
        {
            Log.Debug("Update calling EnterNextState. Current is " + (rules.StateController?.ToShortString() ?? "null"));
            IntentManager!.Drive(rules.EnterNextState());
        }
        else if (IntentManager!.GetNextIntent() is { } intent && !ShouldBlockIntent(intent))
        {
            IntentManager.ProcessNextIntent();
        }
    }

    /// <summary>Another screen lies over the game, or the player reads.</summary>
    public bool ShouldBlockNextState() => Scenes.Count > 1 || Array.Exists(BlockingPanels, panel => panel.ShouldBlockNextState(GameController!));

    /// <summary>The menu or another screen lies over the game: banners and cards behind it wait for the player.</summary>
    internal bool IsCovered() => Scenes.Count > 1 || MenuPanel is { IsBlocking: true };

    /// <summary>The game begins whatever else is open.</summary>
    public bool ShouldBlockIntent(Intent intent) =>
        intent.Activation is not StartOfGameActivation && (Scenes.Count > 1 || Array.Exists(BlockingPanels, panel => panel.ShouldBlockIntent(intent)));

    public bool ShouldBlockGameAction(GameAction action) => Scenes.Count > 1 || Array.Exists(BlockingPanels, panel => panel.ShouldBlockGameAction(action));

    /// <summary>An answer that has been given, but has not taken effect, comes first.</summary>
    private bool HasOpenQuestion()
    {
        if (IsAskedByRules() is { } isAsked)
            return isAsked;

        bool isOpen = false;

        foreach (var activation in _processingActivations)
        {
            if (!activation.CanBeUsedByView)
                continue;

            if (activation.HasViewGivenInfo || activation is StartOfGameActivation)
                return false;

            isOpen |= !IsActivationPrevented(activation);
        }

        return isOpen;
    }

    /// <summary>Whatever else was answered in advance waits until a question is settled that the rules wait for. None without such a question.</summary>
    private bool? IsAskedByRules()
    {
        bool? isAsked = null;

        foreach (var activation in _processingActivations)
        {
            if (activation is not { CanBeUsedByView: true, IsWaiting: true })
                continue;

            if (activation.HasViewGivenInfo)
                return false;

            isAsked = isAsked == true || !IsActivationPrevented(activation);
        }

        return isAsked;
    }
}
