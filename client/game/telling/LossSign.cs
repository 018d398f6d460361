/*
 * Shows the sign text of a LandLoss, its templates replaced, on a sign as wide as that loss asks
 * for; its title and text answer Describe.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>What it costs the player to choose the land.</summary>
internal sealed class LossSign : ForecastSign
{
    private readonly LandLoss _loss;

    public LossSign(MarkLayer layer, LandView land, LandLoss loss)
        : base(layer, "Loss", land, loss.Width, Palette.Danger)
    {
        _loss = loss;
        AddNumber(TextHelper.ReplaceTemplates(loss.Sign), 0, loss.Width, 22, Palette.Bone);
    }

    public override (string Title, string Text) Describe() => (_loss.Title, _loss.Text);
}
