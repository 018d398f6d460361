using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

// A presence on the island stands for its spirit where a spirit is asked for.
public partial class PieceView
{
    private (Activation Activation, Action Answer)? _spiritAnswer;

    public void ActivateForSpirit(Activation activation, Action answer)
    {
        _spiritAnswer = (activation, answer);
        Arm(activation);
    }

    public void DeactivateForSpirit(Activation activation)
    {
        if (_spiritAnswer?.Activation != activation)
            return;

        _spiritAnswer = null;
        Disarm(activation);
    }
}
