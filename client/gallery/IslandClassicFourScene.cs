namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Four boards in plain colours.</summary>
public sealed class IslandClassicFourScene() : IslandLookScene("island-classic-four", "A B C D", BoardStyle.Classic3D);
