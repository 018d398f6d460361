using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>The player chooses one of the effects of a card.</summary>
public class SelectEffectActivationView : ActivationView<SelectEffectActivation>
{
    /// <summary>A blight card that lies nowhere on the screen gets a small view.</summary>
    public CardView? GetCardView(SelectEffectActivation activation) => FindSourceCardView(activation);
}
