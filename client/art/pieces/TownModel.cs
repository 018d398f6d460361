/*
 * Builds a small house once as a shared mesh, with door and window set a few thousandths in front
 * of the wall at y = −0.19 so that it cannot hide them.
 */
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>One house with a red gable and a chimney.</summary>
internal static class TownModel
{
    public static readonly Mesh Mesh = PieceShapes.Build(static body =>
    {
        body.Block(new(0.16f, 0.1f, 0.4f), new(0.08f, 0.08f, 0.23f), PieceShapes.ClothShade);
        body.House(default, new(0.56f, 0.38f, 0.36f), 0.21f, PieceShapes.Cloth, PieceShapes.Red);
        body.Front(new(-0.1f, -0.194f, 0), 0.12f, 0.21f, PieceShapes.Door);
        body.Window(new(0.13f, -0.192f, 0.11f), 0.11f, 0.12f);
    });
}
