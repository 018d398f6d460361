/*
 * Maps a board identifier to the fixed kinds of scenery and sea life that set it apart, held in
 * one table whose records are shared by all callers.
 */
namespace Quillmarsh.Emberveil.View;

/// <summary>What makes a board one of its own: its trees, its mountains, its stones, and who lives in its ocean.</summary>
internal sealed record BoardFace(SceneryKind Tree, SceneryKind Peak, SceneryKind Stone, SceneryKind Marsh, SeaLife Sea)
{
    /// <summary>
    /// The first four arguments share a type, so the compiler won't notice a swap: tree, peak,
    /// stone, marsh. Board "B" thus has Palm, Horn, DuneGrass and Lotus.
    /// </summary>
    private static readonly Dictionary<string, BoardFace> Faces = new()
    {
        ["A"] = new(SceneryKind.RoundTree, SceneryKind.Peak, SceneryKind.Boulder, SceneryKind.Reeds, SeaLife.Whale),
        ["B"] = new(SceneryKind.Palm, SceneryKind.Horn, SceneryKind.DuneGrass, SceneryKind.Lotus, SeaLife.Turtles),
        ["C"] = new(SceneryKind.Cypress, SceneryKind.Peak, SceneryKind.StandingStone, SceneryKind.Reeds, SeaLife.Rays),
        ["D"] = new(SceneryKind.Parasol, SceneryKind.Mesa, SceneryKind.Boulder, SceneryKind.Lotus, SeaLife.Shoal),
        ["NorthWest"] = new(SceneryKind.Cypress, SceneryKind.Horn, SceneryKind.StandingStone, SceneryKind.Reeds, SeaLife.Serpent),
        ["NorthEast"] = new(SceneryKind.RoundTree, SceneryKind.Mesa, SceneryKind.Boulder, SceneryKind.Reeds, SeaLife.Shoal),
        ["West"] = new(SceneryKind.Parasol, SceneryKind.Peak, SceneryKind.DuneGrass, SceneryKind.Lotus, SeaLife.Whale),
        ["East"] = new(SceneryKind.Palm, SceneryKind.Peak, SceneryKind.StandingStone, SceneryKind.Reeds, SeaLife.Turtles),
    };

    /// <summary>
    /// The key must match exactly, case included; an unknown board throws KeyNotFoundException.
    /// </summary>
    public static BoardFace Get(string board) => Faces[board];
}
