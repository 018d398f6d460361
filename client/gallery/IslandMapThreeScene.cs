namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The flat map of three boards: what stands on them is upright.</summary>
public sealed class IslandMapThreeScene() : IslandLookScene("island-map-three", "A B C", BoardStyle.Classic2D);
