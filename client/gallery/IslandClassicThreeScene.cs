namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Three boards of the old map in plain colours.</summary>
public sealed class IslandClassicThreeScene() : IslandLookScene("island-classic-three", "NorthWest NorthEast West", BoardStyle.Classic3D);
