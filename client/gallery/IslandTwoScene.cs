namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Two boards, the island of two spirits.</summary>
public sealed class IslandTwoScene() : IslandScene("island-two", "A B");
