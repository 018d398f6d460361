namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>One blight, on the blight card or in a land.</summary>
public sealed class BlightPiece : Piece
{
    public BlightPiece(Game game, Location? ownerLocation)
        : base(ownerLocation)
    {
        game.AssignInstanceIdentifier(this);
        Identifier = $"Blight{InstanceIdentifier}";
    }

    /// <summary>The number among the blight of the game, from 1.</summary>
    public int InstanceIdentifier { get; internal set; }

    public override string? Title => "Blight";
    public override PieceType PieceType => PieceType.Blight;
}
