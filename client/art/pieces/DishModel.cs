using System.Numerics;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>The dish in which the light of a presence stands. Grey: the material gives it the colour of the spirit.</summary>
internal static class DishModel
{
    public const float Height = 0.085f;

    private const int Sides = 26;

    /// <summary>Seen from above it is flatter than a circle, so that it lies on the ground like all feet.</summary>
    private static readonly Matrix4x4 Flattened = Matrix4x4.CreateScale(1, 0.74f, 1);

    public static readonly Mesh Mesh = Mesh.Build(static body => body.Add(Mesh.Build(Turn), Flattened));

    /// <summary>For the pointer: the dish and the whole area where the sign stands, without holes.</summary>
    public static readonly Mesh WithSign = PieceShapes.Build(static body =>
    {
        const float half = SpiritSign.Height * 0.5f;
        body.Quad(new(-half, 0, 0), new(half, 0, 0), new(half, 0, SpiritSign.Height + Height), new(-half, 0, SpiritSign.Height + Height), Color.White);
        body.Add(Mesh, Matrix4x4.Identity);
    });

    private static void Turn(MeshBuilder body)
    {
        Color dark = Grey(0.16f), wall = Grey(0.82f), rim = Grey(1), inside = Grey(0.78f);
        body.Turned(default,
        [
            (0.3f, 0, dark), (0.3f, 0.018f, dark), (0.27f, 0.02f, dark), (0.27f, 0.02f, wall), (0.28f, 0.05f, wall), (0.27f, Height, rim), (0.22f, Height, rim),
            (0.22f, Height, inside), (0, Height - 0.01f, inside)
        ], Sides);
    }

    private static Color Grey(float value) => new(value, value, value);
}
