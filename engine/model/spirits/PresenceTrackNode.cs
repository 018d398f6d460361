using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A space of a spirit's presence track. It holds the presence that covers it.</summary>
public class PresenceTrackNode : Location
{
    private List<PresenceTrackNode>? _nextNodes;

    public PresenceTrackNode(Spirit spirit, PresenceTrackNodeDefinition definition)
        : base(spirit, LocationType.PresenceTrackNode, definition.Identifier)
    {
        OwnerSpirit = spirit;
        SetDefinition(definition);
        IsStartingNode = RequiredNodeIdentifiers is not { Count: > 0 };
    }

    public Spirit OwnerSpirit { get; private set; }

    /// <summary>The order in which the track is drawn; no rule reads it.</summary>
    public IReadOnlyList<PresenceTrackNode>? NextNodes => _nextNodes;

    /// <summary>Uncovered from the start.</summary>
    public bool IsStartingNode { get; private set; }

    public PresenceTrackNodeDefinition? PresenceTrackNodeDefinition => BaseDefinition as PresenceTrackNodeDefinition;
    public TrackNodeType TrackNodeType => Printed.TrackNodeType;
    public int? Number => Printed.Number;
    public IReadOnlyList<ElementType>? ElementTypes => Printed.ElementTypes;

    /// <summary>The nodes that must be uncovered before this one.</summary>
    public IReadOnlyList<string>? RequiredNodeIdentifiers => Printed.RequiredNodeIdentifiers;

    public override string? Title => $"{OwnerSpirit.Title} {PresenceTrackNodeDefinition?.TrackNodeType} {PresenceTrackNodeDefinition?.Number}";

    private PresenceTrackNodeDefinition Printed => DefinitionLinks.Linked<PresenceTrackNodeDefinition>(this);

    public void PointToNextNodes(IEnumerable<PresenceTrackNode> possibleNodes)
    {
        if (Printed.NextNodeIdentifiers is not { } identifiers)
            return;

        _nextNodes = [.. identifiers
            .Select(identifier => possibleNodes.FirstOrDefault(node => node.Identifier == identifier))
            .OfType<PresenceTrackNode>()
            .Distinct()];
    }
}
