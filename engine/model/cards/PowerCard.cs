using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A major, minor or unique power card.</summary>
public class PowerCard : Card
{
    public PowerCard(PowerCardDefinition definition, Spirit? ownerSpirit)
    {
        SetDefinition(definition);
        OwnerSpirit = ownerSpirit;
    }

    /// <summary>Set when a spirit gains the card, and from the start for a unique one.</summary>
    public Spirit? OwnerSpirit { get; private set; }

    /// <summary>Made from the card's definition, as soon as it is linked.</summary>
    public Power Power { get; private set; } = null!;

    public PowerCardDefinition? PowerCardDefinition => BaseDefinition as PowerCardDefinition;
    public override string? Title => PowerCardDefinition?.Title;
    public int EnergyCost => Printed.EnergyCost;
    public IReadOnlyList<ElementType> ElementTypes => Printed.ElementTypes;
    public string? ArtistName => Printed.ArtistName;

    private PowerCardDefinition Printed => DefinitionLinks.Linked<PowerCardDefinition>(this);

    public void SetOwnerSpirit(Spirit? spirit) => OwnerSpirit = spirit;

    public override void SetDefinition(BaseDefinition? definition)
    {
        base.SetDefinition(definition);

        if (PowerCardDefinition?.PowerDefinition is not { } powerDefinition)
            return;

        if (Power == null)
            Power = new Power(powerDefinition, this);
        else
            Power.SetDefinition(powerDefinition);
    }

    protected override void Deserialize() =>
        SetDefinition(DefinitionCache.FindDefinitionByIdentifier<PowerCardDefinition>(Identifier));
}
