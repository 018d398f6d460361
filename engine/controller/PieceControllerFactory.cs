using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public static class PieceControllerFactory
{
    public static PieceController? CreatePieceController(GameController gameController, Piece? piece) => throw new NotImplementedException();
}
