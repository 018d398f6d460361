using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

// A power that was clicked waits for a click on its target.
public partial class SpiritView
{
    private UsePowerActivation? _aimedPower;

    /// <summary>Lies over the panel: wherever it is clicked, the spirit is meant.</summary>
    private Node? _aimCover;

    public void ActivateForAimedPower(UsePowerActivation activation, Action use)
    {
        _aimCover?.Destroy();
        _aimedPower = activation;
        _aimCover = Node.Cover("Target");
        _aimCover.Add<Image>(static image => image.Color = Color.Clear);
        _aimCover.Add<Button>().Clicked += use;
        SetHighlighted(true, CanDropHighlightIndex);
    }

    public void DeactivateForAimedPower(UsePowerActivation activation)
    {
        if (_aimedPower != activation)
            return;

        _aimCover?.Destroy();
        (_aimedPower, _aimCover) = (null, null);
        SetHighlighted(false, CanDropHighlightIndex);
    }
}
