using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

// When the client may save, and when it must forget what it saved for undo.
public partial class GameController
{
    /// <summary>Without it, each state is saved once only, when it is entered.</summary>
    public bool AllowIntraStateSaving { get; set; } = true;
    public bool HasSavedThisState { get; set; }

    /// <summary>
    /// Within a step a save would hold half of it, and loading would do that half again. So a hint that comes then waits until
    /// the outermost prompt has ended, or is dropped when no prompt began the step: the next step brings its own.
    /// </summary>
    public void SuggestSaveNow()
    {
        if (!AllowIntraStateSaving && HasSavedThisState)
            return;

        if (IsWithinStep(out var outermost))
        {
            outermost?.SuggestSaveWhenDone();
            return;
        }

        OnSuggestSaveInvoker?.Invoke();
        HasSavedThisState = true;
    }

    public void SuggestClearSaves()
    {
        if (!Game.PracticeModeTypes.Contains(PracticeModeType.UnlimitedUndo))
            OnClearSaveInvoker?.Invoke();
    }

    /// <summary>The start-of-game prompt runs the state of a loaded game, which has steps of its own.</summary>
    private bool IsWithinStep(out Activation? outermost)
    {
        outermost = _proceedingActivations.Find(activation => activation is not StartOfGameActivation);
        return !IsGameOver && (outermost != null || _unresolvedGameActions.Count > 0);
    }
}
