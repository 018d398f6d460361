namespace Quillmarsh.Emberveil.Engine;

/// <summary>The kinds of piece.</summary>
public enum PieceType
{
    Presence = 0,
    Blight = 1,
    IslandPiece = 2,
    Token = 3,
}
