namespace Quillmarsh.Emberveil.View;

// Scaffold: goes when the last event has its view.
public partial class GameViewController
{
    private bool _isCaughtUp;

    /// <summary>What no view has shown appears when the game waits for the player.</summary>
    private void CatchUp()
    {
        bool isGameOver = GameController is { IsGameOver: true };

        // A change of the focus leaves everything as it was, also what the player has chosen so far.
        if (!isGameOver && (GameController == null || IsShowingEvent || IntentManager!.GetNextIntent() != null || !HasOpenQuestion()))
            _isCaughtUp = false;

        if (_isCaughtUp || !(IsWaitingForPlayer || isGameOver))
            return;

        _isCaughtUp = true;

        foreach (var land in GameController!.IslandController.LandControllers)
            IslandView!.FindLandView(land)?.ShowPiecesAsTheyAre();

        // Nothing is new here to the eye.
        AllowSubpanelAnimation(false);

        // New cards know nothing of the prompts.
        var open = _processingActivations.Where(activation => !IsActivationPrevented(activation))
            .Select(activation => (Activation: activation, View: FindView(activation), AllowProceed: IsAllowedToProceed(activation))).ToList();

        foreach (var (activation, view, _) in open)
            view?.Deactivate(activation);

        HUDView!.Configure(GameController);

        foreach (var (spirit, view) in _spiritViews.ToList())
            ConfigureSpiritView(view, spirit);

        foreach (var (activation, view, allowProceed) in open)
            view?.Activate(activation, allowProceed);

        AllowSubpanelAnimation(true);
        ShowAllStatusEffects();
    }
}
