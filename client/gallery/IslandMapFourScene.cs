namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The old map, flat.</summary>
public sealed class IslandMapFourScene() : IslandLookScene("island-map-four", "NorthWest NorthEast West East", BoardStyle.Classic2D);
