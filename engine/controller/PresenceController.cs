using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A presence of a spirit, in play on the island and on the spirit's track.</summary>
public class PresenceController(GameController? gameController, Presence presence) : PieceController(gameController, presence)
{
    public Presence Presence => (Presence)Piece;
    public SpiritController? OwnerSpiritController => FindSpiritController(Presence.OwnerSpirit);
    public int InstanceIdentifier => Presence.InstanceIdentifier;

    public override bool IsInPlay => Presence.OwnerLocation is PresenceTrackNode || IsOnIsland;
}
