using Quillmarsh.Emberveil.Engine.Controller;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Presence that lies on a place which only this spirit has.</summary>
public class SpecialRuleLocationView : LocationView
{
    /// <summary>A slot for each of the first presence.</summary>
    public Node[] PresenceParents = [];

    /// <summary>Holds all others.</summary>
    public Node OverflowPresenceParent = null!;

    public override void Configure(
        LocationController location, Func<CardController, IReadOnlyList<CardController>>? contextCards = null, Func<CardController, bool>? cardFilter = null)
    {
        base.Configure(location, contextCards, cardFilter);

        foreach (var parent in PresenceParents.Append(OverflowPresenceParent))
            parent.DestroyAllChildren();

        foreach (var (i, presence) in location.AllPresenceControllers.Index())
            PresenceTemplates.CreatePresence(presence, PresenceParents.ElementAtOrDefault(i) ?? OverflowPresenceParent, []);
    }
}
