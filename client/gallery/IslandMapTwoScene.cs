namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The flat map of two boards.</summary>
public sealed class IslandMapTwoScene() : IslandLookScene("island-map-two", "A B", BoardStyle.Classic2D);
