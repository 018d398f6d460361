using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>For prompts that have been answered already and only need to take effect.</summary>
public sealed class GivenIntent(Activation activation) : Intent(activation, allowProceed: true)
{
    public override void GiveInfo()
    {
    }
}
