namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Two boards in plain colours.</summary>
public sealed class IslandClassicTwoScene() : IslandLookScene("island-classic-two", "A B", BoardStyle.Classic3D);
