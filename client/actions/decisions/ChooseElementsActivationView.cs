using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player picks elements for a spirit.</summary>
public class ChooseElementsActivationView : ActivationView<ChooseElementsActivation, List<ElementType>>
{
    public override string? GetHintText(Activation activation) => "Click an element to gain it.";

    public override string GetSkipButtonText(Activation activation) => "Not Now";

    public override bool ShouldShowSkipButton(Activation activation) => base.ShouldShowSkipButton(activation) && activation.IsExclusive;

    public override bool UseDimmingPanel(Activation activation) => activation.IsExclusive;

    public virtual IReadOnlyList<ElementType> GetSelectedElements(ChooseElementsActivation activation) => StateOf(activation);

    public virtual bool IsElementSelectable(ChooseElementsActivation activation, ElementType element) => activation.AllowedElements.Contains(element);
}
