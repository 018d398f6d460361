namespace Quillmarsh.Emberveil.Engine.Controller;

/// <summary>The places of the six numbers in the preview of a ravage: what is left in the land, and the fear that the Zezir make.</summary>
public static class RavagePreview
{
    public const int Explorers = 0;
    public const int Towns = 1;
    public const int Cities = 2;
    public const int Zezir = 3;
    public const int Blight = 4;
    public const int Fear = 5;

    public static int IndexOf(IslandPieceType type) => type switch
    {
        IslandPieceType.Explorer => Explorers,
        IslandPieceType.Town => Towns,
        IslandPieceType.City => Cities,
        IslandPieceType.Zezir => Zezir,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };
}
