namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Two boards, the island of two spirits.</summary>
public sealed class IslandTwoScene() : IslandLookScene("island-two", "A B");
