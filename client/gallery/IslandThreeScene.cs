namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Three boards around a point, each turned its own way.</summary>
public sealed class IslandThreeScene() : IslandLookScene("island-three", "A B D");
