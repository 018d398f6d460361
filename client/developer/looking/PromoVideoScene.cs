/*
 * Lays a table of wooden boards over a test island with a single game board and adds the animator
 * that fades the table out. The table is built only once the island stands, because TestIsland
 * calls back at that point.
 */
using System.Numerics;
using Quillmarsh.Emberveil.View.CardArt;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>Builds an island on a table of boards.</summary>
internal static class PromoVideoScene
{
    private static readonly Color Dark = Color.Hex("5A3A26"), Light = Color.Hex("8A5F3E");

    public static void Build(Scene scene) => TestIsland.Build(scene, [GameConstants.AvailableBalancedBoards[0]], island =>
    {
        // Alpha blending is what lets the animator make the wood vanish by lowering its alpha.
        var wood = new Node("Wood", scene.Add("Table")).AddMesh(Mesh.Build(BuildTable), new Material { Lit = false, Blend = Blend.Alpha }, WorldOrder.Halo + 1);
        scene.Add("Promo Video").Add<PromoVideoAnimator>(film => film.WoodMeshRenderer = wood);
    });

    /// <summary>Right above the water and the light of its shallows.</summary>
    private static void BuildTable(MeshBuilder table)
    {
        const float half = 40, width = 1.1f, height = SeaModel.Depth + 0.05f;
        var random = new SceneRandom(4);

        // Steps of 1.1 from -40 to 40 give 73 boards; the last one reaches a little past the edge.
        for (float y = -half; y < half; y += width)
        {
            var color = Color.Mix(Dark, Light, (float)random.Between(0, 1));
            table.Quad(new(-half, y, height), new(half, y, height), new(half, y + width - 0.03f, height), new(-half, y + width - 0.03f, height), color, Vector3.UnitZ);
            // A darker strip, 0.03 wide, fills the rest of the step and looks like the gap between
            // two boards.
            table.Quad(new(-half, y + width - 0.03f, height), new(half, y + width - 0.03f, height), new(half, y + width, height), new(-half, y + width, height), Color.Mix(Dark, Color.Black, 0.5f), Vector3.UnitZ);
        }
    }
}
