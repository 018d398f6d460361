namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>One board in plain colours.</summary>
public sealed class IslandClassicOneScene() : IslandLookScene("island-classic-one", "D", BoardStyle.Classic3D);
