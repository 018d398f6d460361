/*
 * Lists still scenes of the island, from one board to four, first in the default style and then in
 * the two classic ones. The boards are given as identifiers with blanks between them, and a row
 * changes only what differs from the defaults of IslandScene.
 */
using Quillmarsh.Emberveil.Gallery;

namespace Quillmarsh.Emberveil.View.Gallery;

/// <summary>Islands of one to four boards in every look.</summary>
public sealed class IslandLooks : ISceneTable
{
    /// <summary>
    /// Four boards that belong together, shown both in the default style and on the flat map.
    /// </summary>
    private const string OldMap = "NorthWest NorthEast West East";

    /// <summary>
    /// Each read creates new scenes.
    /// </summary>
    public IEnumerable<GalleryScene> Scenes =>
    [
        new IslandScene("island-one", "C"),
        new IslandScene("island-two", "A B"),
        new IslandScene("island-three", "A B D"),
        new IslandScene("island-four", "A B C D"),
        new IslandScene("island-thematic", OldMap),
        new IslandScene("island-alternate", "C D") { IsAlternate = true },
        new IslandScene("island-classic-one", "D") { Style = BoardStyle.Classic3D },
        new IslandScene("island-classic-two", "A B") { Style = BoardStyle.Classic3D },
        new IslandScene("island-classic-three", "NorthWest NorthEast West") { Style = BoardStyle.Classic3D },
        new IslandScene("island-classic-four", "A B C D") { Style = BoardStyle.Classic3D },
        new IslandScene("island-map-one", "C") { Style = BoardStyle.Classic2D },
        new IslandScene("island-map-two", "A B") { Style = BoardStyle.Classic2D },
        new IslandScene("island-map-three", "A B C") { Style = BoardStyle.Classic2D },
        new IslandScene("island-map-four", OldMap) { Style = BoardStyle.Classic2D },
    ];
}
