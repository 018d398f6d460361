using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A space of a spirit's presence track. What it shows counts as soon as no presence covers it.</summary>
public class PresenceTrackNodeController(GameController gameController, PresenceTrackNode node) : LocationController(gameController, node)
{
    public PresenceTrackNode PresenceTrackNode => (PresenceTrackNode)Location;
    public override BaseModel? BaseModel => PresenceTrackNode;
    public TrackNodeType TrackNodeType => PresenceTrackNode.TrackNodeType;

    /// <summary>The energy, the card plays or the cards to reclaim.</summary>
    public int? Number => PresenceTrackNode.Number;
    public bool IsEnergyPerTurn => TrackNodeType == TrackNodeType.EnergyPerTurn;
    public bool IsCardPlaysPerTurn => TrackNodeType is TrackNodeType.CardPlaysPerTurn or TrackNodeType.CardPlaysPerTurnAndReclaimOne;

    /// <summary>An element space without any lets the spirit choose one.</summary>
    public IEnumerable<ElementType>? ElementTypes => PresenceTrackNode.ElementTypes;
    public SpiritController OwnerSpiritController => FindSpiritController(PresenceTrackNode.OwnerSpirit)!;

    public PresenceController? PresenceController => PresenceControllersInPlay.FirstOrDefault();
    public bool IsCovered => !IsUncovered;
    public bool IsUncovered => PresenceController == null;

    /// <summary>None when the track ends here.</summary>
    public IEnumerable<PresenceTrackNodeController>? NextNodes =>
        PresenceTrackNode.NextNodes is { Count: > 0 } nodes ? nodes.Select(FindLocationController).OfType<PresenceTrackNodeController>() : null;

    public IEnumerable<string>? RequiredNodeIdentifiers => PresenceTrackNode.RequiredNodeIdentifiers;

    /// <summary>The spaces that must be uncovered before this one; none for a space that is open from the start.</summary>
    public IEnumerable<PresenceTrackNodeController>? RequiredNodes => PresenceTrackNode.RequiredNodeIdentifiers is { Count: > 0 } identifiers
        ? OwnerSpiritController.PresenceTrackNodeControllers.Where(node => identifiers.Contains(node.Identifier))
        : null;

    public bool CanNodeBeUncovered => RequiredNodes?.All(node => node.IsUncovered) ?? true;
}
