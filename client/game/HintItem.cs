using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One line that tells the player what to do, with the emblems of the spirits that decide.</summary>
public class HintItem : Component
{
    // Set by the builder.
    public Label HintLabel = null!;

    /// <summary>By the place of the spirit in the game; hidden at first.</summary>
    public Image[] SpiritImages = [];

    public void Configure(Activation activation, string text)
    {
        HintLabel.Text = TextHelper.ReplaceTemplates(text);
        ShowSpiritImage(activation);
    }

    /// <summary>Emblems are only ever added: lines of several spirits are shown as one.</summary>
    public void ShowSpiritImage(Activation activation)
    {
        var spirits = activation.GameController!.SpiritControllers;

        for (int i = 0; i < Math.Min(SpiritImages.Length, spirits.Count); i++)
        {
            bool decides = activation.DecisionMakers.Count > 0 ? activation.DecisionMakers.Contains(spirits[i]) : activation.SourceSpiritController == spirits[i];

            if (!decides)
                continue;

            SpiritImages[i].Sprite = Assets.Sprite("emblems/Flower_" + spirits[i].Identifier);
            SpiritImages[i].Node.SetActive(true);
        }
    }

    public void Combine(Activation activation) => ShowSpiritImage(activation);
}
