/*
 * Ties a view to one space of a presence track; TrackNode is null until Configure is called.
 */
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>One space of a presence track.</summary>
public class PresenceTrackNodeView : BaseView
{
    public PresenceTrackNodeController? TrackNode { get; private set; }

    public void Configure(PresenceTrackNodeController node) => TrackNode = node;
}
