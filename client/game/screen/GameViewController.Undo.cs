using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.View;

// Back to an earlier position, and to the same one in another style.
public partial class GameViewController
{
    private SavePolicy? _savePolicy;

    /// <summary>What the player has done is safe, or nobody wants it to be.</summary>
    public bool IsSaved => _savePolicy is not { IsSaved: false };

    /// <summary>Bound to the button, which is grey while there is nothing to go back to or something is being shown.</summary>
    public void Undo()
    {
        if (!CanUndo)
        {
            Log.Warning("Undo cancelled because it was tapped too quickly.");
            return;
        }

        if (_savePolicy!.Undo() is not { } earlier)
        {
            if (StateController is { } step)
                HUDView?.RuleNotices?.Answer(new(step, "Can't undo", "The copy from before your last step can't be read."));

            return;
        }

        EffectsHelper.PlayEffect(GameConstants.EffectUndo);
        DisplayAgain(earlier);
    }

    /// <summary>A file that can't be read changes nothing.</summary>
    public void ReloadFromFile(string? filename) => DisplayAgain(_savePolicy?.ReloadFromFile(filename));

    /// <summary>The island is built anew only when it changes between flat and solid.</summary>
    public void UpdateBoardStyleFromOptions(BoardStyle newBoardStyle, bool useAlternateMaterial)
    {
        bool isSameShape = newBoardStyle == BoardStyle.Classic2D == IslandView is IslandView2D;
        Log.Debug("UpdateBoardStyleFromOptions: " + (isSameShape ? "not reloading" : "reloading!"));

        if (isSameShape)
            IslandView?.SetFlatMaterial(newBoardStyle == BoardStyle.Classic3D, GameController!.IslandController.IsThematic, useAlternateMaterial);
        else
            ReloadFromFile(GameSerializer.GetContinueGameFileName());
    }

    /// <summary>A banner may be the last moment before something hidden is turned over.</summary>
    private bool CanUndo =>
        _canRunGame && _savePolicy is { HasUndo: true } && !IsChangingFocus && (!IsShowingEvent || (StatePanel is { IsShown: true } && _processingGameActions.Count == 0));

    private void KeepSaved(GameController rules)
    {
        if (_savePolicy == null)
        {
            _savePolicy = new(TutorialManager, LogRecorder.WriteFriendlyLogFileOutput);
            _savePolicy.HasUndoChanged += UpdateUndoButton;
            _savePolicy.HasUndoChanged += ForgetSpentPower;
        }

        _savePolicy.GameController = rules;
        rules.OnSuggestSaveInvoker += KeepPlaces;
        rules.OnSuggestSaveInvoker += _savePolicy.HandleSuggestSave;
        rules.OnSuggestSaveInvoker += TellIfNotSaved;
        rules.OnClearSaveInvoker += _savePolicy.HandleClearSave;
    }

    /// <summary>Once in each step, until there is room again.</summary>
    private void TellIfNotSaved()
    {
        if (!IsSaved && !IsGuided && StateController is { } step)
            HUDView?.RuleNotices?.Tell(new(step, "Not saved", "Your last steps can't be saved. Open the menu before you leave: it tries again."));
    }

    /// <summary>The player has ended the tutorial: the game goes on like any other, and so does the saved one.</summary>
    internal void HandleTutorialStopped()
    {
        _savePolicy?.RememberTutorial();
        LeaveAlone();

        if (GameController is { } rules)
            HUDView?.ConfigureModifiers(rules);
    }

    /// <summary>Nobody leads the player any more.</summary>
    private void LeaveAlone()
    {
        IslandView?.FollowsEvents = true;
        GameController?.AllowIntraStateSaving = true;
        HUDView?.UndoButton?.Node.SetActive(true);
    }

    /// <summary>Whoever goes on with the game another day finds all pieces where they stand now.</summary>
    private void KeepPlaces()
    {
        if (_canRunGame)
            GameSerializer.PiecePlaces = (IslandView as IslandView3D)?.Places;
    }

    internal void UpdateUndoButton() => HUDView?.UndoButton?.Interactable = CanUndo;

    private void DisplayAgain(Game? game)
    {
        if (game == null)
            return;

        // Another game may still be on its way to the screen.
        StopRoutines();
        MusicSwitchPoints?.ResetSpiritActivity(delaySwitching: true);
        Start(DoOrLeave(DisplayGame(game, continuingGame: true)));
    }
}
