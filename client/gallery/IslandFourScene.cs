namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The largest island of the bright shore.</summary>
public sealed class IslandFourScene() : IslandLookScene("island-four", "A B C D");
