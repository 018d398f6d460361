namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A beast, a wild or a disease in a land, strife on an invader, or a token of the scenario.</summary>
public sealed class Token : Piece
{
    public Token(Game game, Location? ownerLocation, TokenType type)
        : base(ownerLocation)
    {
        TokenType = type;
        game.AssignInstanceIdentifier(this);
        Identifier = $"{type}{InstanceIdentifier}";
    }

    public TokenType TokenType { get; private set; }

    /// <summary>The number within its kind, from 1.</summary>
    public int InstanceIdentifier { get; internal set; }

    public override string? Title => $"{TokenType} {InstanceIdentifier}";
    public override PieceType PieceType => PieceType.Token;

    public bool IsBeast => TokenType == TokenType.Beast;
    public bool IsWild => TokenType == TokenType.Wild;
    public bool IsDisease => TokenType == TokenType.Disease;
    public bool IsStrife => TokenType == TokenType.Strife;
    public bool IsScenarioToken => TokenType == TokenType.Scenario;
}
