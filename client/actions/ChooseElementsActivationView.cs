using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player picks elements for a spirit.</summary>
public class ChooseElementsActivationView : ActivationView
{
    public virtual IReadOnlyList<ElementType> GetSelectedElements(ChooseElementsActivation activation) => [];

    public virtual bool IsElementSelectable(ChooseElementsActivation activation, ElementType element) => activation.AllowedElements.Contains(element);
}
