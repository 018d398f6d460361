/*
 * Reads the printed values of an invader card through its linked definition at each access, so the
 * card keeps no copies of them; deserializing links the definition again by looking up the card's
 * identifier in the cache.
 */
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A card that tells the invaders where to explore, build and ravage.</summary>
public class InvaderCard : Card
{
    public InvaderCard(InvaderCardDefinition definition) => SetDefinition(definition);

    /// <summary>
    /// Null while no definition of this type is linked.
    /// </summary>
    public override string? Title => (BaseDefinition as InvaderCardDefinition)?.Title;
    public int Stage => Printed.Stage;
    public IReadOnlyList<LandType> LandTypes => Printed.LandTypes;
    public bool Escalation => Printed.Escalation;

    private InvaderCardDefinition Printed => DefinitionLinks.Linked<InvaderCardDefinition>(this);

    protected override void Deserialize() =>
        SetDefinition(DefinitionCache.FindDefinitionByIdentifier<InvaderCardDefinition>(Identifier));
}
