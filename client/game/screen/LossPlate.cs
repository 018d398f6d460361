using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The plate of a scenario or an adversary lights up as soon as its rule may lose the game, and counts in place of its name.</summary>
public sealed class LossPlate : Component
{
    // Set by the builder.
    public CardView Plate = null!;
    public Node Light = null!;
    public Label CountLabel = null!;

    public void Show(LossCount? count)
    {
        bool isNear = count is { IsNear: true };
        Light.SetActive(isNear);
        CountLabel.Node.SetActive(isNear);
        Plate.TitleLabel!.Node.SetActive(!isNear);
        CountLabel.Text = isNear ? TextHelper.ReplaceTemplates(count!.ShortText) : "";
    }
}
