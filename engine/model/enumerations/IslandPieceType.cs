namespace Quillmarsh.Emberveil.Engine;

/// <summary>The pieces that have health and take damage.</summary>
public enum IslandPieceType
{
    Zezir = 0,
    Explorer = 1,
    Town = 2,
    City = 3,
}
