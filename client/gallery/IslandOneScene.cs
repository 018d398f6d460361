namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>One board fills the room that two take.</summary>
public sealed class IslandOneScene() : IslandLookScene("island-one", "C");
