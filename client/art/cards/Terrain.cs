namespace Quillmarsh.Emberveil.View.CardArt;

/// <summary>The land of a picture.</summary>
internal enum Terrain
{
    Jungle,
    Mountain,
    Sands,
    Wetland,
    Ocean
}
