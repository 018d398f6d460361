using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player spreads damage over pieces, point by point. What he remembers are the targets of his clicks, the last one last.</summary>
public class DealDamageActivationView : ActivationView<DealDamageActivation, List<DamageTargetController>>
{
    // Set by the builder.
    public PromptButton? TakeBackButton;

    /// <summary>From wherever the map is it goes on to the land.</summary>
    public override bool WaitsForMap => false;

    public override string? GetHintText(Activation activation)
    {
        var damage = (DealDamageActivation)activation;

        if (GameViewController.IsComingNear)
            return null;

        return $"Click a piece to assign damage\n({damage.DamageAmount - StateOf(damage).Count} damage remaining).";
    }

    public override string GetSkipButtonText(Activation activation) => activation.SkipToAutoResolve ? "Choose For Me" : "Skip";

    /// <summary>It would throw away what has been assigned.</summary>
    public override bool ShouldShowSkipButton(Activation activation) =>
        !GameViewController.IsComingNear && base.ShouldShowSkipButton(activation) && (activation.SkipToAutoResolve || StateOf((DealDamageActivation)activation).Count == 0);

    protected override void Begin(DealDamageActivation activation)
    {
        base.Begin(activation);

        if (IslandView is not { } island)
            return;

        var lands = FindPieces(activation).Select(static piece => piece.OwnerLandController).OfType<LandController>().Distinct().ToList();

        // Where several lands are hit, all of them must be in sight.
        if (lands is [var land] && island.CanZoom(force: false))
            island.Start(island.ZoomToLand(land, force: false));
        else
            GameViewController.Marks?.BringIntoSight(lands);

        GameViewController.IsComingNear = island.IsFlying;
    }

    protected override void Arm(DealDamageActivation activation)
    {
        Log.Debug($"DealDamageActivationView: {activation.DamageAmount} damage to {activation.DamageTargets.Count} targets");
        GameViewController.IntentManager!.Start(ArmOnArrival(activation));

        if (HintCause.IsStrikeOfZezir(activation))
            foreach (var zezir in activation.DamageAmountsBySource!.Keys.Cast<PieceController>())
                if (IslandView?.FindPieceView(zezir) is { } view)
                    GameViewController.Marks?.MarkCause(view);
    }

    protected override void Disarm(DealDamageActivation activation)
    {
        TakeBackButton?.Release(activation);
        GameViewController.Marks?.ForgetCauses();

        foreach (var piece in FindPieces(activation))
        {
            if (IslandView?.FindPieceView(piece) is not { } view)
                continue;

            // Nothing has come of it: the pieces stand together again.
            for (int i = 0; !activation.HasViewGivenInfo && i < StateOf(activation).Count; i++)
                view.RemoveDamageSelectionIndicator();

            view.DeactivateForDealDamage(activation);
        }

        // During a ravage the camera stays on the land.
        if (GameViewController.StateController?.StateType != StateType.Ravage && IslandView is { } island)
            island.Start(island.ResetCamera(force: false));
    }

    protected override void Refresh(DealDamageActivation activation)
    {
        foreach (var piece in FindPieces(activation))
            IslandView?.FindPieceView(piece)?.UpdateInteractions();

        UpdateTakeBackButton(activation);
    }

    private Routine ArmOnArrival(DealDamageActivation activation)
    {
        try
        {
            // The flat map rests for a while before it counts as arrived.
            for (float rest = GameConstants.ZoomToLandDelay + GameConstants.ZoomToLandDuration; rest > 0 && GameViewController.IsComingNear && IslandView is { IsFlying: true }; rest -= Clock.Delta)
                yield return null;
        }
        finally
        {
            GameViewController.IsComingNear = false;
        }

        if (IsAllowedToProceed(activation) != null)
            UpdateTargets(activation);
    }

    private static IEnumerable<PieceController> FindPieces(DealDamageActivation activation) => activation.DamageTargets.OfType<PieceController>();

    private static OrderedDictionary<DamageTargetController, int> Count(IEnumerable<DamageTargetController> points) =>
        new(points.GroupBy(static target => target).Select(static hits => KeyValuePair.Create(hits.Key, hits.Count())));

    private void Assign(DealDamageActivation activation, DamageTargetController target)
    {
        var points = StateOf(activation);

        if (!activation.IsTargetViableForDamage(target, Count(points)))
            return;

        Log.Debug("Assigning damage to " + target.Identifier);
        GameViewController.TutorialManager?.TutorialPanel?.HandleChoice();
        points.Add(target);
        Log.Debug($"{points.Count} damage has been allocated out of {activation.DamageAmount}");
        var view = IslandView?.FindPieceView((PieceController)target);
        view?.AddDamageSelectionIndicator();
        bool canTakeMore = UpdateTargets(activation);

        // Its neighbours can be reached.
        if (points.Count(hit => hit == target) == target.CurrentHealth)
            view?.Node.ToFirst();

        if (points.Count == activation.DamageAmount || !canTakeMore)
            IntendActivation(activation, Count(points));
    }

    private void TakeBack(DealDamageActivation activation)
    {
        var points = StateOf(activation);
        var target = points[^1];
        points.RemoveAt(points.Count - 1);
        IslandView?.FindPieceView((PieceController)target)?.RemoveDamageSelectionIndicator();
        UpdateTargets(activation);
    }

    /// <summary>Only who can take one more point can be clicked. False when that is nobody.</summary>
    private bool UpdateTargets(DealDamageActivation activation)
    {
        var distribution = Count(StateOf(activation));
        var allowed = GetRestrictedChoiceList(activation);
        bool canTakeMore = false;

        foreach (var target in activation.DamageTargets)
        {
            if (target is not PieceController piece || IslandView?.FindPieceView(piece) is not { } view)
                continue;

            view.ShowHealthLeft(target.CurrentPretendHealth);

            if (activation.IsTargetViableForDamage(target, distribution) && allowed?.Contains(piece.Identifier!) != false)
            {
                view.Arm(activation, () => Assign(activation, target));
                canTakeMore = true;
            }
            else
            {
                if (view.Answers(activation))
                    Log.Debug("Disabling non-viable target " + piece.Identifier);

                view.Disarm(activation);
            }
        }

        UpdateHint(activation);
        UpdateSkipButton(activation);
        UpdateTakeBackButton(activation);
        return canTakeMore;
    }

    private void UpdateTakeBackButton(DealDamageActivation activation)
    {
        if (StateOf(activation).Count > 0)
            TakeBackButton?.Serve(activation, "Take Back", () => TakeBack(activation));
        else
            TakeBackButton?.Release(activation);
    }
}
