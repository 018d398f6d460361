using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>One blight, in play on the island and on the blight card.</summary>
public class BlightPieceController(GameController? gameController, BlightPiece piece) : PieceController(gameController, piece)
{
    public override bool IsInPlay => (Piece.OwnerLocation is { } location && location == BlightCardController?.BlightLocation.Location) || IsOnIsland;
}
