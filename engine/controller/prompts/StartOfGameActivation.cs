using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class StartOfGameActivation(GameController g, BaseController? source, IEnumerable<SpiritController>? decisionMakers, bool isPersistent, bool isExclusive, bool isOptional, bool isGrowthIcon, bool skipToAutoResolve) : Activation(g, source, decisionMakers, isPersistent, isExclusive, isOptional, isGrowthIcon, skipToAutoResolve)
{
    public override string ActivationString => "StartOfGame-";
    protected override Routine DoActivation() => throw new NotImplementedException();
}
