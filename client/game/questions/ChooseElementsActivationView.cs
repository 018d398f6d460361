using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player picks elements for a spirit, on its panel.</summary>
public class ChooseElementsActivationView : ActivationView<ChooseElementsActivation, List<ElementType>>
{
    // Set by the builder.
    public PromptButton? TakeBackButton;

    public override string? GetHintText(Activation activation) =>
        FindPanel((ChooseElementsActivation)activation).IsFolded ? $"Open {((ChooseElementsActivation)activation).SpiritToGain.ShortTitle} and click an element to gain it." : "Click an element to gain it.";

    public override string GetSkipButtonText(Activation activation) => "Not Now";

    public override bool ShouldShowSkipButton(Activation activation) => base.ShouldShowSkipButton(activation) && activation.IsExclusive;

    public override bool UseDimmingPanel(Activation activation) => activation.IsExclusive;

    public virtual IReadOnlyList<ElementType> GetSelectedElements(ChooseElementsActivation activation) => StateOf(activation);

    public virtual bool IsElementSelectable(ChooseElementsActivation activation, ElementType element) =>
        activation.AllowedElements.Contains(element) && !IsComplete(activation) && (activation.AllowRepeatElements || !StateOf(activation).Contains(element));

    public override void FollowFocus()
    {
        foreach (var activation in ActivationAllowProceed.Keys)
            UpdateHint(activation);
    }

    protected override void Arm(ChooseElementsActivation activation)
    {
        if (activation.IsExclusive)
            GameViewController.BringIntoSight(activation.SpiritToGain);

        FindPanel(activation).ActivateForChooseElements(this, activation, element => Pick(activation, element));
        UpdateTakeBackButton(activation);
    }

    protected override void Disarm(ChooseElementsActivation activation)
    {
        TakeBackButton?.Release(activation);
        FindPanel(activation).DeactivateForChooseElements(activation);
    }

    protected override void Refresh(ChooseElementsActivation activation)
    {
        FindPanel(activation).UpdateDisplayForChooseElements(this, activation);
        UpdateTakeBackButton(activation);
    }

    /// <summary>The answer has left. It may wait in the queue.</summary>
    private bool IsComplete(ChooseElementsActivation activation) => StateOf(activation).Count == activation.NumberOfElementsToChoose;

    private SpiritView FindPanel(ChooseElementsActivation activation) => GameViewController.FindSpiritView(activation.SpiritToGain);

    /// <summary>False for an element that can't be had again.</summary>
    private bool Pick(ChooseElementsActivation activation, ElementType element)
    {
        EffectsHelper.PlayEffect($"{GameConstants.EffectChooseElement}-{element}");

        if (!IsElementSelectable(activation, element))
            return false;

        var picked = StateOf(activation);
        picked.Add(element);

        // A copy: the answer may wait in the queue.
        if (IsComplete(activation))
            IntendActivation(activation, (List<ElementType>)[.. picked]);

        Refresh(activation);
        return true;
    }

    private void TakeBack(ChooseElementsActivation activation)
    {
        StateOf(activation).RemoveAt(StateOf(activation).Count - 1);
        Disarm(activation);
        Arm(activation);
    }

    private void UpdateTakeBackButton(ChooseElementsActivation activation)
    {
        if (StateOf(activation).Count > 0 && !IsComplete(activation))
            TakeBackButton?.Serve(activation, "Take Back", () => TakeBack(activation));
        else
            TakeBackButton?.Release(activation);
    }
}
