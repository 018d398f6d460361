using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class ContinueActivation(GameController g, BaseController? source, IEnumerable<SpiritController>? decisionMakers, ContinueReason continueReason) : Activation(g, source, decisionMakers, false, false, true, false, false)
{
    public override string ActivationString => throw new NotImplementedException();
    protected override Routine DoActivation() => throw new NotImplementedException();
    public ContinueReason ContinueReason => continueReason;
    public void Continue() => throw new NotImplementedException();
    public void CheckForSelfDeactivation(IReadOnlyList<Activation> triggeringActivation) => throw new NotImplementedException();
}
