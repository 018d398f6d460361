namespace Quillmarsh.Emberveil.View;

/// <summary>How the island is drawn. The numbers are stored with the player's preferences.</summary>
public enum BoardStyle
{
    Classic2D = 0,
    Textured3D = 1,
    Classic3D = 2,
}
