using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

public class TokenController(GameController? gameController, Token token) : PieceController(gameController, token)
{
    public Token Token => (Token)Piece;
    public TokenType TokenType => throw new NotImplementedException();
    public bool IsLocationLegalForToken(LocationController location) => throw new NotImplementedException();
}
