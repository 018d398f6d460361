using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses one of the effects of a card: beside the card, or in a panel of their own where no card is in sight.</summary>
public class SelectEffectActivationView : ActivationView<SelectEffectActivation>
{
    // Set by the builder.
    public EffectsPanel? EffectsPanel;

    public override string? GetHintText(Activation activation) => $"Choose one effect of <b>{GetSourceTitle(activation)}</b>.";

    /// <summary>A blight card that lies nowhere on the screen gets a small view.</summary>
    public CardView? GetCardView(SelectEffectActivation activation)
    {
        if (activation.SourceCardController is not { } card)
        {
            Log.Warning("SelectEffectActivation has no SourceCardController: " + activation);
            return null;
        }

        var view = FindSourceCardView(activation);

        if (view != null || card is not BlightCardController)
            return view;

        Log.Debug("Creating blight card view");
        return HUDView?.ShowSmallBlightCard(card);
    }

    public override void ShowTutorialEffect(Activation activation, bool show)
    {
        base.ShowTutorialEffect(activation, show);
        GetCardView((SelectEffectActivation)activation)?.ShowTutorialEffectForSelectEffect((SelectEffectActivation)activation, show);
    }

    /// <summary>The effects stand beside their card as long as that is seen, and otherwise alone.</summary>
    public override void FollowFocus()
    {
        foreach (var activation in ActivationAllowProceed.Keys.Cast<SelectEffectActivation>().ToList())
        {
            Disarm(activation);
            Arm(activation);
            UpdateDimmingPanel(activation);
        }
    }

    protected override void Arm(SelectEffectActivation activation)
    {
        Log.Debug("SelectEffectActivationView from " + activation.SourceController);

        if (GetCardView(activation) is { } view && CanHoldEffects(view))
            view.ActivateForSelectEffect(activation, GetRestrictedChoice(activation), effect => IntendActivation(activation, effect));
        else
            EffectsPanel?.Show(activation, GetSourceTitle(activation), GetRestrictedChoice(activation), effect => IntendActivation(activation, effect));
    }

    protected override void Disarm(SelectEffectActivation activation)
    {
        EffectsPanel?.Hide(activation);

        if (FindSourceCardView(activation) is { SelectEffectButtonParent: not null } view)
            view.DeactivateForSelectEffect(activation);
        else if (activation.SourceCardController is BlightCardController)
            HUDView?.HideSmallBlightCard();
    }

    /// <summary>Seen, and small. A window would hold the game back after the answer.</summary>
    private static bool CanHoldEffects(CardView view) =>
        view is { Node.IsActiveInScene: true, SelectEffectButtonParent: not null }
        && view.Node.GetInParents<BlockingPanel>() == null
        && view.Node.GetInParents<SpiritView>() is not { IsFolded: true };

    private static string? GetSourceTitle(Activation activation) => activation.SourceCardController?.Title ?? activation.SourcePowerController?.Title ?? activation.SourceString;
}
