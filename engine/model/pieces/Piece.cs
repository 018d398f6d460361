namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>Something that stands in a location: an island piece, a token, a presence or a blight.</summary>
public abstract class Piece : BaseModel
{
    private readonly string? _title;

    /// <summary>The piece names its location but doesn't stand there yet; the location takes it in with `AddPiece`.</summary>
    protected Piece(Location? ownerLocation, string? title = null)
    {
        _title = title;
        OwnerLocation = ownerLocation;
    }

    public Location? OwnerLocation { get; private set; }

    public override string? Title => _title;
    public virtual bool IsIslandPiece => this is IslandPiece;
    public abstract PieceType PieceType { get; }
    public bool IsToken => this is Token;
    public bool IsBlight => this is BlightPiece;

    /// <summary>For locations only: it changes what the piece says, not the list of the location.</summary>
    public void SetOwnerLocation(Location? location) => OwnerLocation = location;
}
