using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A small innate power in the colour of its spirit. Marks at its foot tell which thresholds are reached.</summary>
public class InnatePowerView : PowerView
{
    private static readonly Color Missed = Color.Hex("40616A");

    // Set by the builder.
    public Image EdgeImage = null!;
    public Node ThresholdMarks = null!;
    public Label NameLabel = null!;

    public override void Configure(PowerController power)
    {
        base.Configure(power);
        EdgeImage.Color = Palette.OfSpirit(power.OwnerSpiritController?.Identifier);
        NameLabel.Shorten(power.Title ?? "");
        NameLabel.Color = Palette.TextOfSpirit(power.OwnerSpiritController?.Identifier);
        ThresholdMarks.DestroyAllChildren();

        foreach (var option in power.PowerElementOptions)
        {
            bool isMet = power.OwnerSpiritController?.DoesHaveEnoughElementsToUsePowerElementOption(option) == true;
            ThresholdMarks.Image("Mark", UiPictures.Diamond, 0, 0, 22, 24).Color = isMet ? Palette.Gold : Missed;
        }
    }
}
