/*
 * Describes one space of a presence track and its place among the others. The spaces form a graph,
 * but they refer to each other by identifier and not by object, so they can be loaded in any order
 * and nothing here looks the names up. Changing the identifier of a space means changing it in the
 * lists of its neighbours too.
 */
using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>One space of a spirit's presence track.</summary>
public class PresenceTrackNodeDefinition : BaseDefinition
{
    public PresenceTrackNodeDefinition()
    {
    }

    /// <summary>
    /// Copies both lists, keeping null as null. ElementTypes has no parameter here and stays null;
    /// only LoadJSON fills it.
    /// </summary>
    public PresenceTrackNodeDefinition(
        string identifier,
        TrackNodeType presenceTrackNodeType,
        int? number,
        IEnumerable<string>? nextNodeIdentifiers,
        IEnumerable<string>? requiredNodeIdentifiers)
    {
        SetIdentifier(identifier);
        TrackNodeType = presenceTrackNodeType;
        Number = number;
        NextNodeIdentifiers = nextNodeIdentifiers?.ToArray();
        RequiredNodeIdentifiers = requiredNodeIdentifiers?.ToArray();
    }

    public override string? JSONFilename => null;
    public override string? JSONBaseObjectName => null;

    public TrackNodeType TrackNodeType { get; private set; }

    /// <summary>Energy or card plays per turn, by the type of the space.</summary>
    public int? Number { get; private set; }
    public IReadOnlyList<string>? NextNodeIdentifiers { get; private set; }
    public IReadOnlyList<ElementType>? ElementTypes { get; private set; }

    /// <summary>The spaces that must be uncovered before this one.</summary>
    public IReadOnlyList<string>? RequiredNodeIdentifiers { get; private set; }

    public override void LoadJSON(JsonElement jsonObject)
    {
        SetIdentifier(RequireString(jsonObject, "identifier"));
        TrackNodeType = RequireEnum<TrackNodeType>(jsonObject, "trackNodeType");
        // Number and the three lists may be null after loading, so code that follows the track has
        // to allow for a space without them.
        Number = GetInteger(jsonObject, "number");
        NextNodeIdentifiers = GetArrayStr(jsonObject, "nextNodeIdentifiers");
        ElementTypes = GetArrayEnum<ElementType>(jsonObject, "elementTypes");
        RequiredNodeIdentifiers = GetArrayStr(jsonObject, "requiredNodeIdentifiers");
    }
}
