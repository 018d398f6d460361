using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class SpecialRuleActivation(GameController g, SpiritController spiritWithRule, string specialRuleIdentifier) : Activation(g, spiritWithRule, [spiritWithRule], true, false, true, false, false)
{
    public override string ActivationString => throw new NotImplementedException();
    protected override Routine DoActivation() => throw new NotImplementedException();
    public SpiritController SpiritWithRule => spiritWithRule;
    public string SpecialRuleIdentifier => specialRuleIdentifier;
}
