namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Boards of the bright shore in the look of the old map.</summary>
public sealed class IslandAlternateScene() : IslandLookScene("island-alternate", "C D", isAlternate: true);
