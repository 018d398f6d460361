/*
 * Builds a longhouse once as a shared mesh: a base, a walled block, a roof of planks, then a door
 * and windows laid 0.005 in front of the wall. Ridge and Eave turn a position along the house,
 * from −1 to 1, into points on two curves. Plank spans flat strips between them, so the swing of
 * the roof is set in those two methods alone.
 */
using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>A longhouse with a swung roof and lit windows.</summary>
internal static class ZezirModel
{
    private const int Planks = 8;
    private static readonly Color Amber = Color.Hex("FFB65A");
    private static readonly Color Roof = Color.Hex("B5702E");
    private static readonly Color RoofShade = Color.Hex("955520");
    private static readonly Color Rim = Color.Hex("FFDD9A");
    private static readonly Color Warm = Color.Hex("FFF2B0");
    private static readonly Color DarkDoor = Color.Hex("5A2A18");

    public static readonly Mesh Mesh = PieceShapes.Build(static body =>
    {
        body.Block(default, new(0.58f, 0.36f, 0.05f), PieceShapes.Wood);
        body.Block(new(0, 0, 0.05f), new(0.5f, 0.28f, 0.26f), Amber);

        // With 8 planks each covers 0.25: plank 0 runs from −1 to −0.75. Neighbours compute the
        // same shared edge, so no gap opens.
        for (int i = 0; i < Planks; i++)
            Plank(body, i * 2f / Planks - 1, (i + 1) * 2f / Planks - 1, i % 2 == 0 ? Roof : RoofShade);

        body.Front(new(0, -0.145f, 0.05f), 0.1f, 0.19f, DarkDoor);
        body.Front(new(-0.15f, -0.145f, 0.13f), 0.08f, 0.1f, Warm);
        body.Front(new(0.15f, -0.145f, 0.13f), 0.08f, 0.1f, Warm);
    });

    /// <summary>One strip of the roof on both sides, with its piece of the bright ridge. From −1 at the left end to 1.</summary>
    private static void Plank(MeshBuilder body, float from, float to, Color color)
    {
        body.Quad(Eave(from, -1), Eave(to, -1), Ridge(to), Ridge(from), color);
        body.Quad(Eave(to, 1), Eave(from, 1), Ridge(from), Ridge(to), color);
        Vector3 front = new(0, -0.03f, -0.01f), back = new(0, 0.03f, -0.01f), up = new(0, 0, 0.04f), bright = new(-0.3f, -0.4f, 0.8f);
        body.Quad(Ridge(from) + front, Ridge(to) + front, Ridge(to) + up, Ridge(from) + up, Rim, bright);
        body.Quad(Ridge(to) + back, Ridge(from) + back, Ridge(from) + up, Ridge(to) + up, Rim, bright);
    }

    /// <summary>
    /// Squaring lifts both ends alike: height 0.5 in the middle, 0.67 at either end.
    /// </summary>
    private static Vector3 Ridge(float along) => new(along * 0.44f, 0, 0.5f + 0.17f * along * along);

    private static Vector3 Eave(float along, int side) => new(along * 0.36f, side * 0.22f, 0.29f + 0.06f * along * along);
}
