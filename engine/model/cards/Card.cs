namespace Quillmarsh.Emberveil.Engine.Model;

/// <summary>A card of any kind, with the place where it lies.</summary>
public abstract class Card(bool isFlipped = false) : BaseModel
{
    /// <summary>Kept in step by the locations; none for a card that lies nowhere.</summary>
    public Location? OwnerLocation { get; private set; }
    public bool IsFlipped { get; private set; } = isFlipped;

    public bool IsFearCard => this is FearCard;
    public bool IsTerrorLevelCard => this is TerrorLevelCard;

    public void SetOwnerLocation(Location? location) => OwnerLocation = location;

    public void SetFlipped(bool isFlipped) => IsFlipped = isFlipped;
}
