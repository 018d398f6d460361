using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A fear card in the deck, earned or resolved.</summary>
public class FearCard : Card
{
    public FearCard(FearCardDefinition definition) => SetDefinition(definition);

    /// <summary>None until the card is resolved.</summary>
    public int? ResolvedAtTerrorLevel { get; private set; }

    public override string? Title => (BaseDefinition as FearCardDefinition)?.Title;
    public IReadOnlyList<string> Body => DefinitionLinks.Linked<FearCardDefinition>(this).Body;

    public void SetResolvedAtTerrorLevel(int? terrorLevel) => ResolvedAtTerrorLevel = terrorLevel;

    protected override void Deserialize() =>
        SetDefinition(DefinitionCache.FindDefinitionByIdentifier<FearCardDefinition>(Identifier));
}
