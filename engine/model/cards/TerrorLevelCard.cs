using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A divider in the fear deck: once reached, it sets the terror level and with it what wins the game.</summary>
public class TerrorLevelCard : Card
{
    public TerrorLevelCard(TerrorLevelCardDefinition definition) => SetDefinition(definition);

    public override string? Title => (BaseDefinition as TerrorLevelCardDefinition)?.Title;
    public int TerrorLevel => Printed.TerrorLevel;
    public IReadOnlyList<VictoryCondition>? VictoryConditions => Printed.VictoryConditions;

    private TerrorLevelCardDefinition Printed => DefinitionLinks.Linked<TerrorLevelCardDefinition>(this);

    protected override void Deserialize() =>
        SetDefinition(DefinitionCache.FindDefinitionByIdentifier<TerrorLevelCardDefinition>(Identifier));
}
