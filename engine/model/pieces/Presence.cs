namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A part of a spirit: on its track, on the island or out of the game.</summary>
public sealed class Presence : Piece
{
    public Presence(Location? ownerLocation, Spirit spirit, int instanceIdentifier)
        : base(ownerLocation)
    {
        OwnerSpirit = spirit;
        InstanceIdentifier = instanceIdentifier;
        Identifier = $"{spirit.ShortTitle}Presence{instanceIdentifier}";
    }

    public Spirit OwnerSpirit { get; private set; }

    /// <summary>The number within its spirit, from 1.</summary>
    public int InstanceIdentifier { get; private set; }

    public override string? Title => $"{OwnerSpirit.Title}'s Presence {InstanceIdentifier}";
    public override PieceType PieceType => PieceType.Presence;
}
