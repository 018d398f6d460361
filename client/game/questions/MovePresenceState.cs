using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.View;

/// <summary>How the player answers a prompt that moves presence.</summary>
public sealed class MovePresenceState
{
    /// <summary>He wants to move presence of the island, although there is some on the tracks.</summary>
    public bool IsRepositioning { get; set; }

    /// <summary>Let go over a land, and not there yet.</summary>
    public PresenceController? DroppedPresence { get; set; }
}
