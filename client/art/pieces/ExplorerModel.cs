/*
 * Builds the mesh of a standing figure once and shares it through a static field. Coat, Head, Hat
 * and Flag add solids to one MeshBuilder, with the ground at z = 0 and the front towards −y, and
 * PieceShapes.Build then leans the whole body back. The parts touch only because their numbers
 * agree, so moving one means checking its neighbours.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A figure in a long coat, with a straw hat pushed back and a flag in its hand.</summary>
internal static class ExplorerModel
{
    private const int Sides = 14;
    /// <summary>
    /// The arm in Coat ends at x = 0.16 + 0.07 = 0.23, inside the pole's 0.22 to 0.25; change both
    /// together.
    /// </summary>
    private const float Pole = 0.235f;
    private static readonly Color Skin = Color.Hex("D69C74");
    private static readonly Color Hair = Color.Hex("6A4430");
    private static readonly Color Straw = Color.Hex("FFE9B8");

    /// <summary>
    /// Static fields are set from top to bottom, so the colours read here must stay declared above.
    /// </summary>
    public static readonly Mesh Mesh = PieceShapes.Build(static body =>
    {
        Coat(body);
        Head(body);

        // Far back on the head: from above, the player would see nothing but its brim.
        body.Add(Mesh.Build(Hat), Matrix4x4.CreateRotationX(-0.6f) * Matrix4x4.CreateTranslation(0, 0.03f, 0.455f));
        Flag(body);
    });

    /// <summary>One bell from the neck to the ground, with a scarf.</summary>
    private static void Coat(MeshBuilder body)
    {
        var (cloth, shade, red) = (PieceShapes.Cloth, PieceShapes.ClothShade, PieceShapes.Red);
        // A ring given twice makes a hard edge between two colours; otherwise they would blend
        // along the slope.
        body.Turned(default,
        [
            (0.2f, 0, red), (0.195f, 0.035f, red), (0.195f, 0.035f, shade), (0.165f, 0.13f, cloth), (0.12f, 0.28f, cloth), (0.08f, 0.385f, cloth)
        ], Sides);
        // The strip lies just outside the coat, or the cloth would hide it: 0.122 against a radius
        // of 0.12 at height 0.28.
        Vector3 hem = new(0, -0.197f, 0.04f), neck = new(0, -0.122f, 0.28f), side = new(0.009f, 0, 0);
        body.Quad(hem - side, hem + side, neck + side, neck - side, Hair, PieceShapes.TowardsLight);
        body.Turned(new(0, -0.005f, 0), [(0.105f, 0.335f, red), (0.1f, 0.365f, red), (0.06f, 0.395f, red)], Sides);
        body.Triangle(new(-0.05f, -0.105f, 0.35f), new(0, -0.15f, 0.24f), new(0.05f, -0.105f, 0.35f), red, PieceShapes.TowardsLight);
        body.Block(new(0.16f, -0.05f, 0.27f), new(0.14f, 0.05f, 0.05f), cloth);
    }

    private static void Head(MeshBuilder body) => body.Turned(new(0, -0.01f, 0.38f),
    [
        (0.04f, 0, Skin), (0.075f, 0.03f, Skin), (0.08f, 0.07f, Skin), (0.07f, 0.11f, Hair), (0, 0.14f, Hair)
    ], Sides);

    private static void Hat(MeshBuilder body)
    {
        var shade = Color.Mix(Straw, PieceShapes.Wood, 0.4f);
        body.Turned(default,
        [
            (0.05f, 0, shade), (0.215f, 0.002f, shade), (0.215f, 0.002f, Straw), (0.205f, 0.018f, Straw), (0.1f, 0.026f, Straw),
            (0.1f, 0.026f, PieceShapes.Red), (0.095f, 0.055f, PieceShapes.Red), (0.095f, 0.055f, Straw), (0.075f, 0.095f, Straw), (0, 0.11f, Straw)
        ], Sides);
    }

    private static void Flag(MeshBuilder body)
    {
        body.Block(new(Pole, -0.05f, 0), new(0.03f, 0.03f, 0.64f), PieceShapes.Wood);
        const float front = -0.068f;
        body.Triangle(new(Pole, front, 0.44f), new(Pole + 0.21f, front, 0.54f), new(Pole, front, 0.64f), PieceShapes.Red, new(-0.3f, -0.6f, 0.6f));
    }
}
