using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class PresenceController(GameController? gameController, Presence presence) : PieceController(gameController, presence)
{
    public Presence Presence => (Presence)Piece;
    public SpiritController? OwnerSpiritController => throw new NotImplementedException();
    public int InstanceIdentifier => throw new NotImplementedException();
}
