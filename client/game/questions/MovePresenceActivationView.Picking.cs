using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// Instead of dragging presence to its land, the player may click the one and then the other.
public partial class MovePresenceActivationView
{
    /// <summary>It was clicked and waits for a land.</summary>
    private PresenceController? _picked;

    public bool IsPicked(PresenceController presence) => _picked == presence;

    /// <summary>The presence was clicked. Another click puts it back.</summary>
    public void TogglePicked(PresenceController presence)
    {
        bool wasPicked = IsPicked(presence);
        PutDown();

        if (wasPicked || !CanBePicked(presence))
            return;

        EffectsHelper.PlayEffect(GameConstants.EffectPieceSelect);
        _picked = presence;
        FollowPicked();
        UpdateHints();
    }

    private void PutDown()
    {
        if (_picked is not { } presence)
            return;

        _picked = null;
        FindView(presence)?.SetPicked(false);

        foreach (var view in FindLandViews())
            view.DeactivateForPickedPresence();

        UpdateHints();
    }

    /// <summary>It may go to other lands now, or nowhere any more.</summary>
    private void FollowPicked()
    {
        if (_picked is not { } presence)
            return;

        if (!CanBePicked(presence))
        {
            PutDown();
            return;
        }

        FindView(presence)?.SetPicked(true);

        foreach (var view in FindLandViews())
            view.ActivateForPickedPresence(presence);
    }

    private bool CanBePicked(PresenceController presence) => ActivationAllowProceed.Keys.Cast<MovePresenceActivation>().Any(activation => CanMove(activation, presence));

    private bool CanMove(MovePresenceActivation activation, PresenceController presence) =>
        activation.CanBeUsedByView && activation.PresenceChoices.Contains(presence) && AllowMovingPresence(activation, presence);

    private void UpdateHints()
    {
        foreach (var activation in ActivationAllowProceed.Keys)
            UpdateHint(activation);
    }

    private IEnumerable<LandView> FindLandViews() =>
        (GameViewController.GameController?.IslandController.LandControllers ?? []).Select(land => IslandView?.FindLandView(land)).OfType<LandView>();

    private PieceView? FindView(PresenceController presence) => presence.IsOnIsland
        ? IslandView?.FindPieceView(presence)
        : GameViewController.FindSpiritView(presence.OwnerSpiritController!).PresencePanel?.FindPresenceView(presence);
}
