using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class BlightPieceController(GameController? gameController, BlightPiece piece) : PieceController(gameController, piece)
{
}
