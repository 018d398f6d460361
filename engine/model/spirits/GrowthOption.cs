using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>One step of a spirit's growth and how far it is this turn.</summary>
public class GrowthOption(GrowthOptionDefinition definition) : BaseModel(definition)
{
    /// <summary>None: not chosen this turn. False: its group is chosen, the step is still to do. True: done, or nothing to do.</summary>
    public bool? UsedThisTurn { get; private set; }

    public GrowthOptionDefinition? SpiritGrowthOptionDefinition => BaseDefinition as GrowthOptionDefinition;
    public GrowthType GrowthType => Printed.GrowthType;

    /// <summary>An amount, a range or a count, as the type uses it.</summary>
    public int? Number => Printed.Number;
    public ElementType? ElementType => Printed.ElementType;

    public override string? Title => SpiritGrowthOptionDefinition?.GrowthType switch
    {
        GrowthType.ReclaimCards => Number.HasValue ? "Reclaim One" : "Reclaim Cards",
        GrowthType.GainPowerCard => "Gain Power Card",
        GrowthType.AddPresence => "Add a Presence",
        GrowthType.GainEnergy when ElementType is { } element => $"and +1 more per\n{element} Showing",
        GrowthType.GainEnergy => $"Gain {Number} Energy",
        GrowthType.CardPlayThisTurn => $"+{Number} Card Play This Turn",
        GrowthType.AddPresenceJungleWetland => "Add a Presence to Jungle or Wetland",
        GrowthType.AddPresenceZezirInvaders => "Add a Presence to Land with Zezir or Invaders",
        GrowthType.AddPresenceZezir => "Add a Presence to Land with Zezir",
        GrowthType.GatherPresenceEachOcean => "Gather 1 Presence into EACH Ocean",
        GrowthType.AddPresenceOcean => "Add a Presence in any Ocean",
        GrowthType.PushPresenceEachOcean => "Push 1 Presence from EACH Ocean",
        GrowthType.AddPresenceCoastal => "Add a Presence to Coastal Land",
        GrowthType.AddPresenceNoBlight => "Add a Presence to Land without Blight",
        GrowthType.MovePresence => "Move Presence",
        _ => null,
    };

    private GrowthOptionDefinition Printed => DefinitionLinks.Linked<GrowthOptionDefinition>(this);

    public void SetUsedThisTurn(bool? setUsed) => UsedThisTurn = setUsed;
}
