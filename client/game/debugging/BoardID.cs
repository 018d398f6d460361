namespace Quillmarsh.Emberveil.View;

/// <summary>The boards that developers can choose. The names are those of the content.</summary>
public enum BoardID
{
    A,
    B,
    C,
    D,
    East,
    NorthEast,
    NorthWest,
    West,
}
