namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>The largest island of the bright shore.</summary>
public sealed class IslandFourScene() : IslandScene("island-four", "A B C D");
