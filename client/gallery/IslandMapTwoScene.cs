namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The flat map of two boards.</summary>
public sealed class IslandMapTwoScene() : IslandScene("island-map-two", "A B", BoardStyle.Classic2D);
