namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The flat map of one board.</summary>
public sealed class IslandMapOneScene() : IslandLookScene("island-map-one", "C", BoardStyle.Classic2D);
