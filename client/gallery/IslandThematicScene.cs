namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>All boards of the old map.</summary>
public sealed class IslandThematicScene() : IslandLookScene("island-thematic", "NorthWest NorthEast West East");
