namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The old map, flat.</summary>
public sealed class IslandMapFourScene() : IslandScene("island-map-four", "NorthWest NorthEast West East", BoardStyle.Classic2D);
