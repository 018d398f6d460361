using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>A token. Strife stands on an invader and goes where it goes; all others stand in a land.</summary>
public class TokenController(GameController? gameController, Token token) : PieceController(gameController, token)
{
    public Token Token => (Token)Piece;
    public TokenType TokenType => Token.TokenType;

    public override bool IsOnIsland => IsStrife ? OwnerLocationController is { } location && FindCarrier(location)?.IsOnIsland == true : base.IsOnIsland;
    public override bool IsInPlay => IsOnIsland;

    public bool IsLocationLegalForToken(LocationController location) =>
        IsStrife ? FindCarrier(location)?.IsInvader == true : location.ToLand() is { } land && IsLandInPlay(land);

    private static IslandPieceController? FindCarrier(LocationController location) =>
        location.IsTokenLocation ? location.Owner as IslandPieceController : null;
}
