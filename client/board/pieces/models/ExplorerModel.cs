/*
 * Builds the mesh of a figure once, when the class is first used, and keeps it in a static field
 * that all users share. The builder adds coat, head, hat and flag to one body. Height is the third
 * coordinate, with the ground at 0, and the front lies towards negative depth. The round parts are
 * profiles of radius, height and colour, turned around an upright axis. Where two entries share
 * radius and height but not colour, the colour changes sharply at that ring.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A figure in a long coat, with a straw hat pushed back and a flag in its hand.</summary>
internal static class ExplorerModel
{
    private const int Sides = 14;
    private const float Pole = 0.235f;
    private static readonly Color Skin = Color.Hex("D69C74");
    private static readonly Color Hair = Color.Hex("6A4430");
    private static readonly Color Straw = Color.Hex("FFE9B8");
    private static readonly Color Boots = Color.Hex("54382C");

    /// <summary>
    /// Must stay below the colours: static fields get their values from top to bottom, and this one
    /// reads them while it is built.
    /// </summary>
    public static readonly Mesh Mesh = PieceShapes.Build(static body =>
    {
        Coat(body);
        Head(body);

        // Far back on the head: from above, the player would see nothing but its brim.
        body.Add(Mesh.Build(Hat), Matrix4x4.CreateRotationX(-0.6f) * Matrix4x4.CreateTranslation(0, 0.035f, 0.485f));
        Flag(body);
    });

    private static void Coat(MeshBuilder body)
    {
        var (cloth, shade, red) = (PieceShapes.Cloth, PieceShapes.ClothShade, PieceShapes.Red);
        body.Block(new(-0.065f, -0.01f, 0), new(0.09f, 0.12f, 0.12f), Boots);
        // The boots reach up to 0.12 and the hem of the coat hangs at 0.075, so no gap shows
        // between them.
        body.Block(new(0.065f, -0.01f, 0), new(0.09f, 0.12f, 0.12f), Boots);
        body.Turned(default,
        [
            (0.12f, 0.075f, shade), (0.17f, 0.08f, shade), (0.15f, 0.13f, cloth), (0.115f, 0.23f, cloth),
            (0.118f, 0.23f, Boots), (0.118f, 0.26f, Boots), (0.115f, 0.26f, cloth), (0.135f, 0.33f, cloth), (0.1f, 0.38f, cloth)
        ], Sides);
        body.Turned(new(0, -0.01f, 0), [(0.115f, 0.355f, red), (0.115f, 0.375f, red), (0.07f, 0.4f, red)], Sides);
        body.Triangle(new(-0.05f, -0.12f, 0.36f), new(0, -0.16f, 0.27f), new(0.05f, -0.12f, 0.36f), red);
        // The arm is 0.13 wide around 0.17, so it ends at 0.17 + 0.065 = 0.235, which is where the
        // pole stands. Whoever moves the pole must change the arm too.
        body.Block(new(0.17f, -0.05f, 0.28f), new(0.13f, 0.05f, 0.05f), cloth);
    }

    /// <summary>
    /// Starts at 0.38, the height at which the coat ends; the red scarf, from 0.355 to 0.4, covers
    /// the seam.
    /// </summary>
    private static void Head(MeshBuilder body) => body.Turned(new(0, -0.02f, 0.38f),
    [
        (0.05f, 0, Skin), (0.095f, 0.035f, Skin), (0.105f, 0.085f, Skin), (0.095f, 0.13f, Skin), (0.095f, 0.13f, Hair), (0.05f, 0.175f, Hair), (0, 0.185f, Hair)
    ], Sides);

    private static void Hat(MeshBuilder body)
    {
        var shade = Color.Mix(Straw, PieceShapes.Wood, 0.4f);
        body.Turned(default,
        [
            (0.05f, 0, shade), (0.165f, 0.002f, shade), (0.165f, 0.002f, Straw), (0.16f, 0.02f, Straw), (0.1f, 0.025f, Straw),
            (0.1f, 0.025f, PieceShapes.Red), (0.095f, 0.05f, PieceShapes.Red), (0.095f, 0.05f, Straw), (0.075f, 0.085f, Straw), (0, 0.1f, Straw)
        ], Sides);
    }

    private static void Flag(MeshBuilder body)
    {
        body.Block(new(Pole, -0.05f, 0), new(0.03f, 0.03f, 0.64f), PieceShapes.Wood);
        // The pole is 0.03 deep around -0.05, so its front is at -0.065; the cloth hangs 0.003
        // before it and doesn't run through the wood.
        const float front = -0.068f;
        body.Triangle(new(Pole, front, 0.44f), new(Pole + 0.21f, front, 0.54f), new(Pole, front, 0.64f), PieceShapes.Red, new(-0.3f, -0.6f, 0.6f));
    }
}
