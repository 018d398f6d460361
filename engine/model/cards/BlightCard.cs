/*
 * Joins a blight card's printed values, read from its definition, with the location that holds the
 * blight. Game setup fills that location after creating the card.
 */
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>The blight card of the game and the pool of blight on it.</summary>
public class BlightCard : Card
{
    public BlightCard(BlightCardDefinition definition)
    {
        SetDefinition(definition);
        BlightLocation = new Location(this, LocationType.Blight, "Blight", "Blight");
    }

    public Location BlightLocation { get; private set; }

    /// <summary>
    /// Gives null while no definition is set, whereas the values below go through DefinitionLinks.
    /// </summary>
    public override string? Title => (BaseDefinition as BlightCardDefinition)?.Title;
    public int HealthyIslandNumberPerPlayer => Printed.HealthyIslandNumberPerPlayer;
    public IReadOnlyList<string> HealthyIslandBody => Printed.HealthyIslandBody;
    public int? BlightedIslandNumberPerPlayer => Printed.BlightedIslandNumberPerPlayer;
    public IReadOnlyList<string>? BlightedIslandBody => Printed.BlightedIslandBody;
    public string? BlightedIslandEffectTitle => Printed.BlightedIslandEffectTitle;
    public string? BlightedIslandEffectBody => Printed.BlightedIslandEffectBody;

    private BlightCardDefinition Printed => DefinitionLinks.Linked<BlightCardDefinition>(this);

    /// <summary>
    /// Finds the definition again by the card's identifier; BlightLocation is not made anew here.
    /// </summary>
    protected override void Deserialize() =>
        SetDefinition(DefinitionCache.FindDefinitionByIdentifier<BlightCardDefinition>(Identifier));
}
