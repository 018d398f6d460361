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
        Color foot = Grey(0.32f), wall = Grey(0.62f), rim = Grey(1), inside = Grey(0.36f);
        body.Turned(default,
        [
            (0.25f, 0, foot), (0.275f, 0.04f, wall), (0.265f, Height, rim), (0.265f, Height, rim), (0.2f, Height, rim), (0.2f, Height, rim),
            (0.17f, 0.06f, inside), (0, 0.05f, inside)
        ], Sides);
    }

    private static Color Grey(float value) => new(value, value, value);
}
