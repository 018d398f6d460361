using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A special rule of a spirit in the game.</summary>
public class SpecialRule(SpecialRuleDefinition definition) : BaseModel(definition)
{
    public SpecialRuleDefinition? SpiritSpecialRuleDefinition => BaseDefinition as SpecialRuleDefinition;
    public override string? Title => SpiritSpecialRuleDefinition?.Title;
    public IReadOnlyList<string>? Body => SpiritSpecialRuleDefinition?.Body;

    /// <summary>The player uses the rule through a prompt of its own.</summary>
    public bool RequiresActivation => SpiritSpecialRuleDefinition?.RequiresActivation == true;
}
